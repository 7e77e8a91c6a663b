#include "app/tour.h"

namespace app {

namespace {

Task<> FirstStart(Tour& tour) {
    co_await tour.See("LaunchScreen");
    tour.SavePicture("launch");
}

}  // namespace

const List<TourChapter>& TourChapters() {
    static const List<TourChapter> chapters = {{"first start", FirstStart}};
    return chapters;
}

}  // namespace app
