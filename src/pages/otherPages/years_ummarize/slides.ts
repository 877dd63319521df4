/*
 * Decides which slides a year gets, and with which properties. The SLIDES table holds the order
 * and the conditions; slidesOf filters it by the review of a year and then prepares the properties
 * of what is left. Slides of sentences share one view and differ in their story, while the others
 * receive the whole review.
 */
import type { Component } from 'vue'
import ClubsSlide from './clubs-slide.vue'
import FriendsSlide from './friends-slide.vue'
import HoursSlide from './hours-slide.vue'
import MembersSlide from './members-slide.vue'
import MomentsSlide from './moments-slide.vue'
import MonthsSlide from './months-slide.vue'
import OpeningSlide from './opening-slide.vue'
import PosterSlide from './poster-slide.vue'
import SportsSlide from './sports-slide.vue'
import { activityStory, insuranceStory, managerStory, sportStory, type Story } from './stories'
import StorySlide from './story-slide.vue'
import type { YearReview } from './yearReview'

interface Slide {
  view: Component
  /** For a slide of sentences. */
  story?: (year: YearReview) => Story
  /** A year without such things has no such slide. */
  isPresent?: (year: YearReview) => unknown
}

/**
 * Undefined or 0 for somebody who runs no club; both hide the slides that depend on it.
 */
const runsClubs = ({ ownClubs }: YearReview) => ownClubs.adminClubCount

/**
 * The order here is the order of the slides. Five entries have no condition, so even an empty year
 * gets five slides.
 */
const SLIDES: Slide[] = [
  { view: OpeningSlide },
  { view: StorySlide, story: sportStory },
  { view: StorySlide, story: activityStory },
  { view: MonthsSlide },
  { view: HoursSlide, isPresent: ({ loveDistribution }) => loveDistribution },
  { view: MomentsSlide, isPresent: ({ moments }) => moments.length },
  { view: StorySlide, story: insuranceStory, isPresent: ({ insuranceNum }) => insuranceNum },
  { view: SportsSlide, isPresent: ({ sports }) => sports.length },
  { view: ClubsSlide, isPresent: ({ club }) => club.clubNum },
  { view: FriendsSlide, isPresent: ({ friendNum }) => friendNum },
  { view: StorySlide, story: managerStory, isPresent: runsClubs },
  { view: MembersSlide, isPresent: (year) => runsClubs(year) && year.topClub },
  { view: PosterSlide },
]

/**
 * Filters first, so a story is built only for a slide that is shown.
 */
export const slidesOf = (year: YearReview) =>
  SLIDES.filter(({ isPresent }) => !isPresent || isPresent(year)).map(({ view, story }) => ({
    view,
    properties: story ? { story: story(year) } : { year },
  }))
