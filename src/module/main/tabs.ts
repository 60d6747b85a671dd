/*
 * Ties each tab of the main page to its title, icon, page and window id, in the order of the
 * array. The pages are light declarations, so importing them here doesn't load the screens
 * themselves.
 */
import { FromPageEnum } from '@/common/global-enumerate'
import { homePage } from '@/module/main-chart/pages'
import { message } from '@/module/message/pages'
import { IconBuildingSkyscraper, IconCoinYuan, IconHome, IconMessage, IconUser } from '@/ui/icons'
import { credit, customerList, myProfile } from './pages'

/** Tabs of the main page, with the ids of their windows. */
export const tabs = [
  { title: '首页', icon: IconHome, page: homePage, id: '../../main-chart/html/home-page' },
  { title: '客户', icon: IconBuildingSkyscraper, page: customerList, id: FromPageEnum.CustomerList },
  { title: '授信', icon: IconCoinYuan, page: credit, id: FromPageEnum.Credit },
  { title: '消息', icon: IconMessage, page: message, id: '../../message/html/message', counts: true },
  { title: '我的', icon: IconUser, page: myProfile, id: '../../my-profile/html/my-profile' },
]

/**
 * `counts` is set for one tab, but can be read on each, as TypeScript adds it as an optional field
 * to the others.
 */
export type Tab = (typeof tabs)[number]
