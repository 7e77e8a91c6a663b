#pragma once

#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/lists/sliding_rows.h"
#include "engine_core/common_ui/rankings/ranking_prizes.h"

namespace engine_core::common_ui {

// An entry of a ranking's list. The player's own row above the list has the same class.
template <class TRecord>  // RankUserDeck, RankCharaVariable, RankUser, RankGuild
struct RankingEntry {
    TRecord record;
    bool isOwn = false;
};

// The place of a row, as a picture, or in words if it stands above a list. The player's own row has a frame.
class RankingPlaceUI : public Component {
public:
    void Show(int64_t rank, bool isOwn);

private:
    Link<RankingImageUI> picture;
    Link<OrnTextUI> words;
    Link<SceneObject> ownFrame;
    bool isInWords = false;
};

// A player's team, ranked by its power.
class RankingTeamItem : public ScrollItemBase<RankingEntry<networking::RankUserDeck>> {
public:
    Link<CommonButton> profileButton;
    Link<CommonButton> teamButton;

protected:
    void SetDataProtected(const Data& entry, CancellationToken rxToken) override;

private:
    Link<RankingPlaceUI> place;
    Link<UserIconUI> icon;
    Link<CommonAddressableAssetImage> country;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> gradeText;
};

// A trained character, ranked by his power. Without a place the row has only the player's name and country.
class RankingCharacterItem : public ScrollItemBase<RankingEntry<networking::RankCharaVariable>> {
public:
    Link<CommonButton> profileButton;
    Link<CommonButton> characterButton;

    // Null if the tables don't know the character.
    const Ref<common_data::UserTrainedCharacterData>& Character() const { return character; }

protected:
    void SetDataProtected(const Data& entry, CancellationToken rxToken) override;

private:
    Link<RankingPlaceUI> place;
    Link<SceneObject> contents;
    Link<SceneObject> absenceSign;
    Link<UserIconUI> ownIcon;
    Link<UserTrainedCharacterIconUI> icon;
    Link<CommonAddressableAssetImage> country;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> characterText;
    Link<OrnTextUI> powerText;
    Link<OrnTextUI> scenarioText;

    // Made only for rows in sight, since this object with all its skills is large.
    Ref<common_data::UserTrainedCharacterData> character;
};

// Points beside the name of who has earned them. A festival also shows 0 points, and gives the player's own points
// another color.
class RankingPointsUI : public Component {
public:
    void Show(const std::string& name, const std::string& points, bool isOwn);

private:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> pointsText;
    Link<SceneObject> contents;
    Link<SceneObject> noPointsSign;
    bool isOfFestival = false;
};

class RankingPointItem : public ScrollItemBase<RankingEntry<networking::RankUser>> {
protected:
    void SetDataProtected(const Data& entry, CancellationToken rxToken) override;

private:
    Link<RankingPlaceUI> place;
    Link<RankingPointsUI> points;
    Link<UserIconUI> icon;
};

class RankingGuildItem : public ScrollItemBase<RankingEntry<networking::RankGuild>> {
protected:
    void SetDataProtected(const Data& entry, CancellationToken rxToken) override;

private:
    Link<RankingPlaceUI> place;
    Link<RankingPointsUI> points;
    Link<GuildEmblemImageUI> emblem;
};

// A list with the player's own row above it. The prizes can take the list's place.
class RankingListUI : public Component {
public:
    bool HasPrizes() const { return !prizes->DataList().IsEmpty(); }
    // Shows the prizes in place of the rows.
    void ShowPrizes(bool areShown);

protected:
    void ShowOthers(const List<networking::RankingPrize>& bands, int64_t ownRank);

private:
    Link<SceneObject> rowsRoot;
    Link<RankingBandScroll> prizes;
    Link<SlidingRows> slidingRows;
    Link<SlidingRows> slidingOwn;
};

template <class TScroll, class TItem, class TRecord>
class RankingListBase : public RankingListUI {
public:
    Link<TScroll> rows;
    Link<TItem> own;

    void Show(const List<TRecord>& records, const std::function<bool(const TRecord&)>& isOwn, TRecord ownRecord,
              const List<networking::RankingPrize>& bands) {
        auto shown = List<RankingEntry<TRecord>>::Empty();
        for (const TRecord& record : records) shown.Add({record, isOwn(record)});
        rows->SetItemDataList(std::move(shown));
        int64_t ownRank = ownRecord.rank;
        own->SetData({std::move(ownRecord), true});
        ShowOthers(bands, ownRank);
    }
};

class RankingTeamScroll : public SelectablePoolScrollGridBase<RankingTeamItem, RankingEntry<networking::RankUserDeck>> {
};
class RankingCharacterScroll
    : public SelectablePoolScrollGridBase<RankingCharacterItem, RankingEntry<networking::RankCharaVariable>> {};
class RankingPointScroll : public SelectablePoolScrollGridBase<RankingPointItem, RankingEntry<networking::RankUser>> {};
class RankingGuildScroll : public SelectablePoolScrollGridBase<RankingGuildItem, RankingEntry<networking::RankGuild>> {
};

class RankingTeamList : public RankingListBase<RankingTeamScroll, RankingTeamItem, networking::RankUserDeck> {};
class RankingCharacterList
    : public RankingListBase<RankingCharacterScroll, RankingCharacterItem, networking::RankCharaVariable> {};
class RankingPointList : public RankingListBase<RankingPointScroll, RankingPointItem, networking::RankUser> {};
class RankingGuildList : public RankingListBase<RankingGuildScroll, RankingGuildItem, networking::RankGuild> {};

// A player's profile with a button for a match against him.
Task<> ShowRankedPlayer(int64_t uMasterId, CancellationToken token);

}  // namespace engine_core::common_ui
