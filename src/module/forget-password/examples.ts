import { examples } from '@/host/examples'
import { forgetPassword, updatePassword } from './pages'

export default examples([forgetPassword], [updatePassword, { token: 'token', phone: '13800000001' }])
