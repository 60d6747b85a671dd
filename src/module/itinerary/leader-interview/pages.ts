import { page } from '@/host/pages'

export const leaderInterviewList = page('itinerary/leader-interview/leader-interview-list')
