import dayjs from 'dayjs'
import { defineStore } from 'pinia'
import { type ProfileForm, saveFrontUser } from '@/api/common'
import { userLatestAdminClub } from '@/api/ownClubs'
import { updateUserBgImg } from '@/api/me'
import { type UserInfo, getUserInfo, updateSportLevel, updateUserLocationApi, updateUserPushClientId } from '@/api/user'
import { getToken } from '@/common/auth'
import type { Sex } from '@/common/enums'
import { isLaunched, onLaunched } from '@/common/launched'
import { log } from '@/common/log'
import { type Id, isSame, RefusedError } from '@/common/request'
import { DEFAULT_PLACE, type LocationInfo, setCurrentPlace, storedPlace } from '@/common/searchScope'
import { mapApi } from '@/common/services'
import { showToast } from '@/common/util'
import { lockPages, type PageEntry, unlockPages } from '@/host'
import { checkPermission, GRANTED } from '@/platform/permission'
import { getPosition } from '@/platform/position'
import { getStorage, removePersonalStorage, setStorage } from '@/platform/storage'
import { useCmbStore } from './cmb'

declare module '@/platform/storage' {
  interface Stored {
    /** "" after a sign-out. */
    userInfo: UserInfo | ''
    /** Whose drafts and choices the phone keeps, also when his session has ended. */
    ownerId: Id
  }
}

interface SportLevel {
  sportId: number | string
  level: number | string
  sex: Sex
}

/** The name of an account that came from WeChat. */
const PLACEHOLDER_NAME = '微信用户'

/** How long a start and a sign-in wait for the record, in milliseconds. */
const PATIENCE = 2500

interface FoundPlace {
  place: LocationInfo
  /** Whether later calls may take the place from the store instead of asking the phone again. */
  isLasting: boolean
}

export const useUserStore = defineStore('user', {
  state: () => ({
    userinfo: storedUser(),
    /** The device location, or the place chosen last. */
    userLocationInfo: (storedPlace() ?? {}) as Partial<LocationInfo>,
    /** The place the user chose, for the run of the app. */
    userChooseLoactionInfo: {} as Partial<LocationInfo>,
    userDeviceId: getStorage('userDeviceId') ?? '',
  }),

  getters: {
    /** Whether he has told a name of his own. */
    hasName: ({ userinfo }) => Boolean(userinfo.nickName && userinfo.nickName !== PLACEHOLDER_NAME),
    /** The place to search around as far as it is known, without asking the phone. */
    knownPlace({ userChooseLoactionInfo, userLocationInfo }): LocationInfo {
      return [userChooseLoactionInfo, userLocationInfo].find(isFilled) ?? DEFAULT_PLACE
    },
  },

  actions: {
    /** Loads the signed-in user. Never rejects: null when there is none, and the store keeps what it had. */
    async _getuserinfo(): Promise<UserInfo | null> {
      const token = getToken()
      const reply = await getUserInfo().catch(() => null)
      // An answer for somebody who has signed out or changed accounts meanwhile.
      if (!reply || token !== getToken()) return null
      this.userinfo = reply
      // For a visitor the record is empty.
      if (reply.userId) this.setOwner(reply.userId)
      const userDeviceId = getStorage('userDeviceId') ?? ''
      if (userDeviceId !== '' && userDeviceId != reply.pushClientId) {
        await updateUserPushClientId({ pushClientId: userDeviceId }).catch(() => null)
        reply.pushClientId = userDeviceId
        if (token !== getToken()) return null
        this.userinfo = { ...reply }
      }
      storeUser(reply)
      return reply
    },

    /** The same, but nobody waits for a slow answer: it follows. */
    async loadInTime() {
      await Promise.race([this._getuserinfo(), new Promise((resolve) => setTimeout(resolve, PATIENCE))])
    },

    /**
     * For a page that reads the user only once, in the load of its record: an empty one for a visitor. Rejects while
     * nobody knows who he is.
     */
    async readUser(): Promise<Partial<UserInfo>> {
      await onLaunched
      if (!this.userinfo.userId && getToken()) await this._getuserinfo()
      if (!this.userinfo.userId && getToken()) throw new Error('the user is not known')
      return this.userinfo
    },

    /** He finds again what he had left here; what another one left is forgotten. */
    setOwner(userId: Id) {
      const ownerId = getStorage('ownerId')
      if (ownerId !== undefined && !isSame(ownerId, userId)) this.forgetKept()
      setStorage('ownerId', userId)
      unlockPages(String(userId))
    },

    async getUserLastClubId(): Promise<number | string | null> {
      const checkClubId = getStorage('checkClubId') || ''
      const reply = await userLatestAdminClub({ queryClubId: checkClubId }).catch(() => null)
      if (!reply) return null
      return reply.isDel || !checkClubId ? (reply.clubId ?? null) : checkClubId
    },

    /** Saves the profile. Rejects when that fails, so that no "保存成功" follows a failure. */
    async updateUserInfo(form: ProfileForm) {
      const reply = await saveFrontUser(form)
      if (!reply) throw new RefusedError('profile not saved')
      // The server merged the account into another one: this token is no longer good.
      if (reply.isMerge === 1) this.endSession()
      else {
        this.keepSaved(form)
        void this._getuserinfo()
      }
      return reply
    },

    /** Pages that wait for these fields must not ask for them again because the fresh record is late or lost. */
    keepSaved({ isNotSavaPhone: _, ...saved }: ProfileForm) {
      this.userinfo = Object.assign({}, this.userinfo, saved)
      storeUser(this.userinfo as UserInfo)
    },

    async updateUserSportLevel({ sportId, level, sex }: SportLevel) {
      Object.assign(this.userinfo, { level, sex })
      await updateSportLevel({ sportId, level, sex }).catch(() => null)
      void this._getuserinfo()
    },

    /** Saves the cover picture. Rejects when that fails. */
    async updateUserBg({ imgUrl }: { imgUrl: string }) {
      const reply = await updateUserBgImg({ imgUrl })
      if (!reply) throw new RefusedError('cover picture not saved')
      void this._getuserinfo()
      return reply
    },

    async getUserLocationInfo(): Promise<LocationInfo> {
      if (isFilled(this.userLocationInfo)) return this.userLocationInfo
      const { place, isLasting } = await findDevicePlace()
      if (isLasting && place.latitude !== '') {
        this.userLocationInfo = place
        setStorage('userLocationInfo', place)
      }
      return place
    },

    /** The place to search around: the chosen one, else the device's. */
    async getUserChooseLocation(): Promise<LocationInfo> {
      const chosen = this.userChooseLoactionInfo
      const place = isFilled(chosen) ? chosen : pickPlace(await this.getUserLocationInfo())
      setCurrentPlace(place)
      return place
    },

    async chooseUserLoaction(place: LocationInfo) {
      if (!place.city && place.name) Object.assign(place, { city: place.name, name: '' })
      this.userChooseLoactionInfo = place
      setStorage('userLocationInfo', place)
    },

    async saveUserDeviceId(id: string) {
      this.userDeviceId = id
      setStorage('userDeviceId', id)
    },

    CLEAR_USERINFO() {
      this.userinfo = {}
      // The next user is not bound to the bank as the last one was.
      useCmbStore().$reset()
    },

    /** His token is no longer good. What he had opened and typed waits for him, out of sight. */
    endSession() {
      for (const key of ['TOKEN', 'userInfo', 'session_key'] as const) setStorage(key, '')
      this.CLEAR_USERINFO()
      if (isLaunched()) lockPages(String(getStorage('ownerId')), isWayIn)
    },

    /** Another tab of the browser has signed somebody in or out. What stands open here is not his, unless it is him again. */
    async followOtherTab() {
      const { userId } = this.userinfo
      this.CLEAR_USERINFO()
      if (userId && isLaunched()) lockPages(String(userId), isWayIn)
      if (getToken()) await this._getuserinfo()
    },

    /** For a sign-out: nothing of him stays. The caller closes his pages. */
    forgetUser() {
      this.endSession()
      this.forgetKept()
    },

    /** The next user of the phone finds neither what the last one typed, nor the place that he chose. */
    forgetKept() {
      removePersonalStorage()
      this.userChooseLoactionInfo = {}
      this.userLocationInfo = {}
    },
  },
})

const isWayIn = ({ route }: PageEntry) => route.startsWith('pages/loginPages/')

/** Without what proves who somebody is: that comes afresh with each start. */
const storeUser = (user: UserInfo) => setStorage('userInfo', { ...user, realName: undefined, idNumber: undefined })

function storedUser(): Partial<UserInfo> {
  const user = getStorage('userInfo')
  return user && typeof user === 'object' ? user : {}
}

function isFilled(place: Partial<LocationInfo>): place is LocationInfo {
  return Object.keys(place).length > 0
}

function pickPlace({ city, name, latitude, longitude }: LocationInfo): LocationInfo {
  return { city, name, latitude, longitude }
}

async function findDevicePlace(): Promise<FoundPlace> {
  if ((await checkPermission('ACCESS_FINE_LOCATION')) !== GRANTED) return placeWithoutPermission()
  try {
    return await namePlace(await getPosition())
  } catch (error) {
    log.warn('未获取到经纬度==>', error)
    return {
      place: storedPlace() ?? { latitude: '', longitude: '', city: DEFAULT_PLACE.city, name: '' },
      isLasting: true,
    }
  }
}

function placeWithoutPermission(): FoundPlace {
  // Once is enough: he is asked again at each start.
  if (!getStorage('userLocationInfo')) void showToast('禁止该权限，部分功能体验不佳，可自行前往设置')
  const place = storedPlace() ?? { ...DEFAULT_PLACE }
  void uploadDailyLocation(place)
  return { place, isLasting: true }
}

async function namePlace(position: { latitude: number; longitude: number }): Promise<FoundPlace> {
  try {
    const { ad_info, formatted_addresses } = await mapApi.reverseGeocoder(position)
    const place = { ...position, city: ad_info.city, name: formatted_addresses?.recommend ?? '' }
    void uploadDailyLocation(place)
    return { place, isLasting: true }
  } catch (error) {
    log.warn('通过经纬度获取地址失败==>', error)
    // Without its name the place serves this call only; the next one asks again.
    return { place: storedPlace() ?? { ...position, city: DEFAULT_PLACE.city, name: '' }, isLasting: false }
  }
}

async function uploadDailyLocation({ city, latitude, longitude }: LocationInfo) {
  const today = () => dayjs().format('YYYY-MM-DD')
  if (getStorage('uploadLocationDate') === today()) return
  const reply = await updateUserLocationApi({ city, latitude, longitude }).catch(() => null)
  if (reply) setStorage('uploadLocationDate', today())
}
