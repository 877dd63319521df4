/*
 * Checks drawPicture from the outside, by path: listed paths must give well-formed SVG with a size
 * and no outside references, app icons must draw without holes, and odd paths must still get an
 * answer of the right type. The test environment has to offer a DOMParser.
 */
import { expect, it } from 'vitest'
import { drawPicture } from '.'
import { APP_PICTURES } from './appPictures'

const IMPORTANT = [
  'avatar/7.png',
  'avatar/woman-7.png',
  'cover/badminton-3.jpg',
  'cover/ski-1.jpg',
  'cover/photo-2.jpg',
  'cover/certificate.jpg',
  'venue/badminton-1.jpg',
  'venue/football-2.jpg',
  'club/badminton-1.png',
  'banner/badminton-1/%E5%91%A8%E6%9C%AB.jpg',
  'qrcode/pages%2Fhome%3Fid%3D1.svg',
  'staticImg/default-avatar.png',
  'staticImg/config/sport_ic_badminton.png',
  'staticImg/config/home_top_badminton.png',
  'staticImg/static/me-page/arrow-right.png',
  'staticImg/static/clubLevel/dan-level-icon-3-2.png',
  'staticImg/static/active/over.png',
  'staticImg/static/wallt/not-data.png',
  'staticImg/static/club/bg3.png',
  'staticImg/static/tab-bar/tab1-1-act.png',
  'staticImg/static/activity-poster/m1-footer-bg.png',
  'staticImg/static/tactical-board/badminton/r_m_left.png',
]

it.each(IMPORTANT)('draws %s so that an <img> and a canvas take it', (path) => {
  const { type, body } = drawPicture(path)
  expect(type).toBe('image/svg+xml')
  // Being equal to the answer for an unknown name would mean that the path has no drawing of its
  // own.
  expect(body).not.toBe(drawPicture('nobody/knows-this.png').body)
  const root = new DOMParser().parseFromString(String(body), 'image/svg+xml').documentElement
  expect(root.tagName).toBe('svg')
  // DOMParser reports bad XML as a parsererror element and does not throw.
  expect(root.querySelector('parsererror')).toBeNull()
  for (const name of ['width', 'height', 'viewBox']) expect(root.hasAttribute(name)).toBe(true)
  // A target such as #shine passes and others fail, because an SVG inside an img cannot load
  // further files.
  expect(body).not.toMatch(/href="(?!#)/)
})

it('knows every icon that a picture of the app is made of', () => {
  for (const [path, draw] of Object.entries(APP_PICTURES)) expect(draw(), path).not.toMatch(/undefined|NaN/)
})

it('answers any path, also a damaged one', () => {
  // The escape stops after two bytes of a three-byte character, on which decodeURIComponent
  // throws.
  expect(drawPicture('%E5%91.png').type).toBe('image/svg+xml')
  expect(drawPicture('staticImg/static/pace-train/sfx/left.mp3').type).toBe('audio/wav')
  expect(drawPicture('staticImg/user_protocol.html').body).toContain('用户服务协议')
})
