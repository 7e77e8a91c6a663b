#include <fmt/format.h>

#include "engine_core/screens.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/image_id.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/prepared_replies.h"
#include "engine_core/pages/gacha/gacha_pages.h"
#include "engine_core/pages/gacha/gacha_result_rush_ui.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/assets/assets.h"
#include "platform/ui/canvas.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/overlay.h"
#include "tools/debug/stage.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using addressables::AddressableAddressGetter;
using common_data::GachaResultData;
using common_data::GachaSettingData;
using common_ui::CommonWebImage;
using master_data::CharaMasterObject;
using pages::GachaResultRushUI;
using web_assets::WebAssetUrlGetter;

// Kinds of prizes, in the order of `cardType`.
const List<std::string> PrizeKinds = {"Character", "Scene card", "Gear"};
const List<std::string> ChanceTimes = {"1: blue", "2: red", "3: rainbow"};

// Plays a made-up draw with the real film and the real cards. The server knows nothing of it.
class DrawsWindow : public DebugWindow {
    void Draw() override {
        Number("Background", cuts[0], 1, 4);
        Beside();
        Number("Ball", cuts[1], 1, 8);
        Switch("A chance time begins", hasRush);
        if (hasRush) {
            stage.PlaceBelowWindow();
            Choice("Strength", strength, ChanceTimes);
            if (Number("Pictures", image, 0, 99) || !logo) ShowPictures();
        }
        Switch("May be drawn again", isPending);
        if (Choice("Prize", kind, PrizeKinds) || rows.IsEmpty()) ReadPrizes();
        prizes.Draw("prizes", names, Letters(0, 6));
        if (Button("Play", IsAtHome() && prizes.Chosen() && !IsWorking())) {
            Start([this](CancellationToken token) { return Play(std::move(token)); });
        }
        if (!IsAtHome()) {
            Beside();
            Text("from the home page", Tone::Quiet);
        }
        Line();
        for (int64_t each = 1; each <= 3; ++each) {
            if (Button(fmt::format("Chance {}", each))) {
                PlayRush([each](const Ref<GachaResultRushUI>& rush, CancellationToken token) {
                    return rush->BeginRushAsync({.effectNumber = each, .imageNumber = 1}, std::move(token));
                });
            }
            Beside();
        }
        if (Button("Draw again")) {
            PlayRush([](const Ref<GachaResultRushUI>& rush, CancellationToken token) {
                return rush->OfferRedrawAsync(std::move(token));
            });
        }
        Beside();
        if (Button("Chance ends")) {
            PlayRush([](const Ref<GachaResultRushUI>& rush, CancellationToken token) {
                return rush->EndRushAsync(std::move(token));
            });
        }
        if (Switch("Each prize is new", DebugSave().GachaAlwaysNew)) SaveDebugSave();
    }

    void ReadPrizes() {
        rows.Clear();
        names.Clear();
        for (const CharaMasterObject& row : Tables().CharaMaster().Values()) {
            // Characters without a portrait are left out, as they can't be shown.
            bool isPrize =
                row.CardTypeNumber() == kind + 1 &&
                (kind > 0 ||
                 Assets::Exists(AddressableAddressGetter::GetCharacterStandingSpriteAddress(CardImageId(row))));
            if (!isPrize) continue;
            rows.Add(&row);
            names.Add(fmt::format("{}: {}", row.id, common_data::ServerText(row.name)));
        }
        prizes.Clear();
    }
    void ShowPictures() {
        if (!logo) {
            logo = stage.Add("Logo", {0.02f, 0.02f, 0.47f, 0.96f})->Add<CommonWebImage>();
            description = stage.Add("Description", {0.51f, 0.02f, 0.47f, 0.96f})->Add<CommonWebImage>();
            for (const auto& picture : {logo, description}) {
                picture->targetImage = picture->Owner().Add<Image>();
                picture->targetImage->SetKeepsAspect(true);
            }
        }
        CancellationToken token = pictures.Renew();
        Detach(logo->SetImageUrlAsync(WebAssetUrlGetter::GetGachaRushEffectLogoTextureUrl(image), token));
        Detach(description->SetImageUrlAsync(WebAssetUrlGetter::GetGachaRushDescriptionTextureUrl(image), token));
    }

    Ref<GachaResultData> MakeResult() const {
        networking::PrizeJsonWrap prize;
        prize.type = "chara";
        prize.args.mCharaId = rows[*prizes.Chosen()]->id;
        prize.args.value = 1;
        bool isKnown = User().PlainCharacterDataTable().DataList().Any(
            &common_data::UserPlainCharacterData::CharacterMId, prize.args.mCharaId);
        prize.args.get = DebugSave().GachaAlwaysNew || !isKnown;
        List<networking::WrapperPrizeList> contents = {{.l = {prize}}};
        networking::GachaExecuteAPIResponse reply;
        reply.productionNumberList = {cuts[0], cuts[1]};
        if (hasRush)
            reply.rushCategoryInfoList = {
                {.mGachaCategoryId = 1, .mGachaRushId = 1, .effectNumber = strength + 1, .imageNumber = image}};
        if (isPending) {
            // No rule has this id, so that the game offers no second try.
            reply.pendingInfo = {.uGachaResultPendingId = 1, .frameList = {{.index = 0, .retryId = 10'000}}};
            reply.pendingInfo.contentListList = contents;
        } else {
            reply.contentListList = contents;
        }
        // A lottery without dates counts as over, so that the game doesn't offer another draw.
        networking::TopSetting setting = {.id = 1};
        return New<GachaResultData>(New<GachaSettingData>(setting), common_data::GachaDraw{.categoryMId = 1}, reply);
    }
    Task<> Play(CancellationToken token) {
        Ref<GachaResultData> result = MakeResult();
        // The player has to keep prizes that he could draw again before he can leave. So a reply to that is prepared.
        ScopedHold keeps = networking::PrepareReplies({{.path = "gacha/pendingFix", .reply = {"{}"}, .repeats = true}});
        co_await GoToGacha();
        auto manager = World::Find<pages::GachaPageManager>();
        if (!manager) throw InvalidOperationError("The lotteries don't open");
        HiddenMenu hidden;
        manager->OpenPage<pages::GachaPageType::GachaResult>({.result = result}, {.isAddedToStack = false});
        co_await WaitUntil([] { return CurrentPage() == "GachaResultPage"; }, token);
        co_await WaitWhile([] { return CurrentPage() == "GachaResultPage"; }, token);
        co_await GoHome();
    }

    using Show = std::function<Task<>(const Ref<GachaResultRushUI>&, CancellationToken)>;
    void PlayRush(Show show) {
        Start([show = std::move(show)](CancellationToken token) { return PlayOver(show, std::move(token)); });
    }
    static Task<> PlayOver(Show show, CancellationToken token) {
        auto layout = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(
            "Controls/GachaResultRushUI.prefab", token);
        if (!layout) throw InvalidOperationError("There is no layout for it");
        Cover cover;
        HiddenMenu hidden;
        auto made = Copy(layout.get(), &cover.Top());
        co_await show(made->Get<GachaResultRushUI>(), token);
    }

    std::array<int64_t, 2> cuts = {1, 1};
    bool hasRush = false;
    int32_t strength = 0;
    int64_t image = 1;
    bool isPending = false;
    int32_t kind = 0;
    List<Ref<const CharaMasterObject>> rows = List<Ref<const CharaMasterObject>>::Empty();
    List<std::string> names = List<std::string>::Empty();
    SearchList prizes;
    Stage stage;
    Link<CommonWebImage> logo;
    Link<CommonWebImage> description;
    RenewableSource pictures;
};
DEBUG_WINDOW(DrawsWindow, "Draws")

}  // namespace
}  // namespace tools::debug
