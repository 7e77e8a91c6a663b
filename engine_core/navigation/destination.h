#pragma once

#include "framework/core/boxed.h"

#include "engine_core/engine_core.h"

// A line beside the arguments of a page makes the compiler check every call that opens it:
//
//     struct TrophyPageArgs {
//         int64_t trophyId = 0;
//     };
//     PAGE(MainPageType::Trophy, TrophyPageArgs)
//
//     Manager()->OpenPage<MainPageType::Trophy>({.trophyId = 3});  // from a page of the same manager
//
// A page can also be a section with pages of its own. Its argument is then the page with which it begins:
//
//     PAGE(MainPageType::Shelf, Destination<ShelfPageType>)
//
//     Manager()->OpenPage<MainPageType::Shelf>(ShelfPageType::Trophies);
//     Manager()->OpenPage<MainPageType::Shelf>(To<ShelfPageType::Trophy>({.trophyId = 3}));
//
// If all pages of a manager have the same arguments, the page can be chosen at run time:
//
//     PAGES(ShelfPageType, ShelfPageArgs)
//
//     Manager()->OpenPage(To(nextPage, {.shelfId = 3}));
#define PAGE(page, ...) ARGUMENTS_OF_PAGE(PageTag<page>, __VA_ARGS__)
#define PAGES(PageEnum, ...) ARGUMENTS_OF_PAGE(AnyPageTag<PageEnum>, __VA_ARGS__)
#define ARGUMENTS_OF_PAGE(tag, ...) \
    [[maybe_unused]] ::std::type_identity<__VA_ARGS__> TypeOfPageArguments(::engine_core::tag);

namespace engine_core {

namespace pages {
class PageLines;
}
// These tags make the compiler look for PAGE lines in the enumeration's namespace, and in `pages`.
template <class TPageEnum, class = pages::PageLines>
struct AnyPageTag {};
template <auto page, class TPageEnum = decltype(page), class = pages::PageLines>
struct PageTag : AnyPageTag<TPageEnum> {};

namespace detail {
template <class TTag>
constexpr auto FindPageLine() {
    constexpr bool isThere = requires { TypeOfPageArguments(TTag()); };
    static_assert(isThere,
                  "Include the header that has the arguments of this page. It has none? Beside them belongs "
                  "PAGE(MainPageType::Trophy, TrophyPageArgs). A page without arguments opens by OpenPage(type)");
    if constexpr (isThere) return decltype(TypeOfPageArguments(TTag()))();
}
}  // namespace detail

template <auto page>
using PageArguments = typename decltype(detail::FindPageLine<PageTag<page>>())::type;
template <class TPageEnum>
using ArgumentsOfAllPages = typename decltype(detail::FindPageLine<AnyPageTag<TPageEnum>>())::type;

// A page together with its arguments. If it has none, the page itself can be used.
template <class TPageEnum>
class Destination {
public:
    Destination(TPageEnum page = {}) : page(page) {}

    TPageEnum Page() const { return page; }
    const Ref<Object>& Arguments() const { return arguments; }

private:
    template <auto page>
    friend Destination<decltype(page)> To(PageArguments<page> arguments);
    template <class TEnum>
    friend Destination<TEnum> To(TEnum page, ArgumentsOfAllPages<TEnum> arguments);

    Destination(TPageEnum page, Ref<Object> arguments) : page(page), arguments(std::move(arguments)) {}

    TPageEnum page;
    Ref<Object> arguments;
};

template <auto page>
Destination<decltype(page)> To(PageArguments<page> arguments) {
    return {page, Box(std::move(arguments))};
}
template <class TPageEnum>
Destination<TPageEnum> To(TPageEnum page, ArgumentsOfAllPages<TPageEnum> arguments) {
    return {page, Box(std::move(arguments))};
}

}  // namespace engine_core
