/*
 * Turns the address of a picture into a drawing by looking up a recipe and running it on a fresh
 * painter. The existence test, the drawing and the scale all go through the same lookup, so they
 * agree about which recipe an address has. The lookup goes by folder and ending first and then by
 * the beginning of the file's name, where the order of the table decides. The three functions are
 * handed to the built-in content while the program's static variables are set up, and they keep
 * nothing between calls.
 */
#include "engine_core/artwork/artwork.h"

#include "engine_core/artwork/recipes.h"
#include "engine_core/artwork/slanted.h"
#include "platform/assets/built_in_content.h"

namespace engine_core::artwork {
namespace {

// One row of the table. An entry without `knows` accepts each name that has its beginning, and one
// without `cut` uses the default scale and pivot.
struct Recipe {
    std::string_view begin;  // the beginning of the file's name
    // Pixels at a scale of 100 for a unit. Artwork::Draw multiplies both sides by the scale of the
    // cut, so at 160 the bitmap has 1.6 times as many pixels each way.
    int32_t width;
    int32_t height;
    // Must be set in each row, since Artwork::Draw calls it without a test.
    Draws* draw;
    // For pictures whose name says more than a number: whether this entry can draw the given name.
    bool (*knows)(const Subject& subject) = nullptr;
    // The scale and pivot of pictures that stand in the world and not on a page.
    SpriteCut cut = {};
};

// The cut for pictures in the world. They have more pixels than the usual 100 for a unit, since the camera comes close.
// All of them have the feet of whoever stands there at the same height.
constexpr SpriteCut InWorld(int32_t height, int32_t columns = 1) {
    // The pivot is a share of the picture's height, so the same foot height gives a smaller share
    // in a taller picture: at 380 it is about half of that at 192, which is the same distance from
    // the lower edge. The sharpness doesn't enter into it, because it scales the picture and the
    // foot height alike. The height passed here must equal the height in the same row, or the
    // picture would stand too high or too low.
    constexpr float sharpness = 1.6f;
    return {{0.5f, 100 * FootHeight / static_cast<float>(height)}, 100 * sharpness, columns};
}

// The recipes. The first one that fits a name is used. Each draws in a space that is 100 units wide.
constexpr Recipe Recipes[] = {
    // Characters.
    {"img_character_icon_sd_", 256, 256, DrawSmallCharacterIcon},
    {"img_character_icon_", 256, 256, DrawCharacterIcon},
    {"img_character_portrait_", 480, 640, DrawCharacterPortrait},
    {"img_character_standing_", 720, 1200, DrawCharacterPortrayal},
    {"img_character_middle_", 480, 640, DrawCharacterPortrait},
    {"img_character_boardcard_", 300, 400, DrawCharacterPortrait},
    {"img_character_illustration_premium_", 720, 1280, DrawCharacterPremium},
    {"img_story_character_", 720, 1000, DrawStoryFigure, IsStoryFigure},
    {"img_story_thing_", 720, 1000, DrawStoryThing, IsStoryThing},
    {"img_story_icon_", 256, 256, DrawStoryIcon, IsStoryFigure},
    {"img_character_piece_", 256, 256, DrawCharacterPiece},
    {"img_character_name_", 400, 120, DrawCharacterName},
    {"img_skillcutin_support_", 960, 360, DrawSupporter},
    {"img_user_icon_", 256, 256, DrawUserIcon},
    {"img_person_", 160, 160, DrawSomebody},
    {"img_stamp_", 256, 256, DrawStamp},

    // Cards, scenes and banners.
    {"img_scenecard_icon_", 256, 256, DrawSceneCardIcon},
    {"img_scenecard_piece_", 256, 256, DrawScenePiece},
    {"img_scenecard_card_l_", 720, 960, DrawSceneCard},
    {"img_scenecard_card_", 360, 480, DrawSceneCard},
    {"img_trainingmemory_thumbnail_", 480, 360, DrawSceneCardIcon},
    {"img_trainingmemory_", 720, 1280, DrawSceneCardIcon},
    {"img_loginbonus_", 720, 720, DrawScene},
    {"img_exercise_card_", 240, 320, DrawExerciseCard},
    {"img_boardcard_", 240, 320, DrawBoardCard},
    {"img_boardevent_select_card", 240, 320, DrawCardChoice},
    {"img_formation_", 240, 320, DrawFormation},
    {"img_introduction_", 720, 960, DrawIntroduction},
    {"img_versusenemy_jacket_", 360, 480, DrawMatch},
    {"img_versusenemy_event_", 720, 270, DrawMatch},
    {"img_versusenemy_stage_", 720, 1280, DrawStadium},
    {"img_versusenemy_", 720, 240, DrawWord},
    {"bnr_versusenemy_regular_", 320, 300, DrawMatch},
    {"bnr_versusenemy_", 960, 320, DrawMatch},
    {"bnr_scenario_", 880, 1060, DrawScenarioJacket},
    {"bnr_gacha_small_", 480, 180, DrawSmallLottery},
    {"bnr_gacha_large_", 800, 1100, DrawLottery},
    {"bnr_shop_", 960, 320, DrawGoods},
    {"bnr_trainingfestival_top_", 1080, 380, DrawFestival},
    {"bnr_", 960, 320, DrawBanner},
    {"img_gacha_flame_", 640, 400, DrawFlames},
    {"gacha_ticket_banner_", 960, 320, DrawSmallLottery},
    {"ranking_banner_", 1000, 250, DrawRanking},
    {"img_gacha_rush", 720, 360, DrawBanner},
    {"bg_exercise_session_", 720, 1280, DrawTrainingGround},
    {"img_practice_place_", 2400, 2100, DrawPracticePlace},
    {"img_practice_vision_", 800, 560, DrawPracticeVision},
    {"img_practice_mark_", 16, 160, DrawRoadMark},
    {"bg_skill_", 720, 1280, DrawSpeed},
    {"bg_loginbonus_", 720, 1280, DrawCelebration},
    {"bg_gacha_", 720, 1280, DrawCelebration},
    {"bg_story_finale_", 720, 1280, DrawFinale, IsFinale},
    {"bg_story_pitch_", 720, 1280, DrawStadium},
    {"bg_story_ground", 720, 1280, DrawTrainingGround},
    {"bg_story_", 720, 1280, DrawPlace, IsPlace},
    {"bg_", 720, 1280, DrawStadium},
    {"rush_finished_", 720, 1280, DrawCelebration},
    {"img_pitch_plan_", 1000, 310, DrawPitchPlan},
    // The pitch and the stands.
    {"img_arena_crowd_", 1000, 190, DrawCrowdRow},
    {"img_arena_adverts_", 1000, 64, DrawAdverts},
    {"img_arena_grass_", 480, 500, DrawGrass},
    {"img_arena_middle_", 800, 420, DrawPitchMiddle},
    {"img_arena_end_", 900, 420, DrawPitchEnd},
    {"img_arena_goalarea_", 1400, 420, DrawGoalArea},
    {"img_arena_goalside_", 300, 480, DrawGoalFromSide},
    {"img_arena_cloud_", 360, 130, DrawCloud},
    {"img_goal_frame_", 840, 300, DrawGoalFrame},
    {"img_goal_net_", 840, 300, DrawGoalNet},
    {"img_goal_bulge_", 300, 300, DrawNetBulge},
    {"img_effect_impact_", 300, 300, DrawImpact},
    {"img_effect_rain", 96, 96, DrawRaindrop},
    {"img_effect_trail_", 400, 60, DrawTrail},

    // Ranks, emblems and badges.
    {"img_rarityframe_", 256, 256, DrawRarityFrame},
    {"img_deck_rarity_", 240, 60, DrawRarity},
    {"img_user_rank_", 128, 128, DrawMedal},
    {"img_guild_rank_", 160, 160, DrawClubRank},
    {"img_versusguild_rank_", 160, 160, DrawClubRank},
    {"img_guildbattle_rank_", 160, 160, DrawClubRank},
    {"img_character_status_rank_", 96, 64, DrawRank},
    {"img_trainedcharacter_rank_", 128, 96, DrawRank},
    {"img_position_rank_", 96, 64, DrawRank},
    {"img_deck_rank_", 160, 120, DrawRank},
    {"img_guild_emblem_", 256, 256, DrawEmblem},
    {"img_guild_symbol_", 256, 256, DrawEmblem},
    {"bdg_battleposition_", 96, 56, DrawPosition},
    {"bdg_statustype_", 96, 96, DrawStatusType},
    {"bdg_elementtype_", 96, 96, DrawElementType},
    {"bdg_status_", 96, 96, DrawStatusBadge},
    {"img_battleskill_", 160, 160, DrawSkill},
    {"img_trainingskill_", 160, 160, DrawSkill},
    {"icon_sound_", 96, 96, DrawSoundIcon},
    {"icon_", 96, 96, DrawNewsIcon},
    {"txt_num_", 128, 160, DrawWord},
    {"txt_mission_logo_", 960, 320, DrawBanner},
    {"txt_loginbonus_", 480, 160, DrawLoginLogo},
    {"txt_trainingfestival_", 480, 160, DrawFestivalLogo},
    {"txt_", 480, 160, DrawWord},
    {"ability_name_image_", 480, 120, DrawWord},

    // Things.
    {"img_assistequipment_icon_", 256, 256, DrawEquipment},
    {"tex_body_uniform_", 512, 272, DrawModelClothes},
    {"tex_character_face_", 512, 512, DrawModelFaces, IsStoryFigure},
    {"img_uniform_mannequin_", 480, 480, DrawUniform},
    {"img_uniform_icon_sd_", 192, 192, DrawWornUniform},
    {"img_uniform_icon_", 192, 192, DrawUniform},
    {"img_gacha_ticket_", 192, 192, DrawTicket},
    {"img_countryflag_", 144, 96, DrawFlag},
    {"img_boarditem_rarity_", 160, 160, DrawBoardParcel},
    {"img_boarditem_", 160, 160, DrawBoardItem},
    {"img_point_", 160, 160, DrawItem},
    {"img_user_title_", 480, 96, DrawTitlePlate},
    {"frm_deck_portrait_base_bdg_", 120, 40, DrawPanel},
    {"frm_empty_position_", 240, 320, DrawPanel},
    {"frm_result_", 720, 160, DrawPanel},
    {"frm_", 480, 160, DrawPanel},
    {"btn_cmn_indicator_", 48, 48, DrawPanel},
    {"img_versusguild_icon_", 160, 160, DrawItem},
    {"img_boarddice_type_", 160, 160, DrawDice},
    {"img_dice_type_", 160, 160, DrawDice},
    {"img_training_condition_", 96, 96, DrawCondition},

    // The training board.
    {"img_boardevent_floor_", 256, 192, DrawFloor, nullptr, InWorld(192)},
    {"img_boardpiecefloor_", 256, 192, DrawFloor, nullptr, InWorld(192)},
    {"img_board_cover", 110, 145, DrawBoardCover, nullptr, {{0.5f, -0.12f}, 160}},
    {"img_board_glow_", 200, 240, DrawBoardGlow},
    {"img_board_shadow", 100, 46, DrawBoardShadow},
    {"img_board_way", 256, 192, DrawWayMarker, nullptr, InWorld(192)},
    {"img_board_gull", 110, 70, DrawGull, nullptr, {.pixelsPerUnit = 160}},
    {"img_board_rod", 200, 180, DrawFishingRod, nullptr, {{0.95f, 0.4f}, 160}},
    {"img_board_ball", 44, 44, DrawPlayedBall, nullptr, {.pixelsPerUnit = 160}},
    {"img_board_coin", 160, 160, DrawBoardCoin},
    {"img_board_skill", 160, 160, DrawBoardSkill},
    {"img_board_practice", 256, 260, DrawPractice, nullptr, InWorld(260)},
    {"img_board_checkpoint", 256, 380, DrawCheckPoint, nullptr, InWorld(380)},
    {"img_board_marker", 256, 192, DrawBoardMarker, nullptr, InWorld(192)},
    {"img_board_arrow", 48, 48, DrawBoardArrow, nullptr, {.pixelsPerUnit = 160}},
    {"img_board_ring", 256, 192, DrawBoardRing, nullptr, InWorld(192)},
    {"img_minimap_board", 96, 96, DrawMiniFloor},
    {"img_boardevent_", 160, 160, DrawBoardPin},
    {"img_maptip_000005", 256, 320, DrawTree, nullptr, InWorld(320)},
    {"img_maptip_000006", 256, 192, DrawFlowers, nullptr, InWorld(192)},
    {"img_maptip_000007", 256, 240, DrawCrates, nullptr, InWorld(240)},
    {"img_maptip_000008", 256, 380, DrawLampPost, nullptr, InWorld(380)},
    {"img_maptip_000009", 256, 320, DrawBoat, nullptr, InWorld(320)},
    {"img_maptip_000010", 256, 330, DrawStall, nullptr, InWorld(330)},
    {"img_maptip_000011", 384, 420, DrawHouse, nullptr, InWorld(420, 3)},
    {"img_maptip_000012", 640, 570, DrawTownClubhouse, nullptr, InWorld(570, 5)},
    {"img_maptip_000013", 384, 700, DrawTower, nullptr, InWorld(700, 3)},
    {"img_maptip_000015", 384, 420, DrawHouse, nullptr, InWorld(420, 3)},
    {"img_maptip_000016", 384, 420, DrawHouse, nullptr, InWorld(420, 3)},
    {"img_maptip_000017", 384, 420, DrawHouse, nullptr, InWorld(420, 3)},
    {"img_maptip_000018", 256, 220, DrawBush, nullptr, InWorld(220)},
    {"img_maptip_000019", 256, 220, DrawBench, nullptr, InWorld(220)},
    {"img_maptip_000020", 256, 260, DrawFountain, nullptr, InWorld(260)},
    {"img_maptip_000021", 256, 270, DrawParasol, nullptr, InWorld(270)},
    {"img_maptip_000022", 256, 220, DrawRock, nullptr, InWorld(220)},
    {"img_maptip_000023", 256, 320, DrawTree, nullptr, InWorld(320)},
    {"img_maptip_000024", 256, 380, DrawTree, nullptr, InWorld(380)},
    {"img_maptip_000025", 256, 350, DrawTree, nullptr, InWorld(350)},
    {"img_ground_edge_", 360, 300, DrawGroundEdge, nullptr, {.pixelsPerUnit = 160}},
    {"img_board_sea", 512, 296, DrawOpenSea, nullptr, {.pixelsPerUnit = 160}},
    {"img_maptip_", 256, 192, DrawGround, nullptr, InWorld(192)},
};

// These pictures are told apart by the folder or the end of the name instead.
constexpr Recipe Point = {"", 160, 160, DrawPoint};
// Both have an empty beginning because Find returns them directly. In the table an empty beginning
// would fit each name and hide all rows after it.
constexpr Recipe Standing = {"", 256, 320, DrawCharacterStanding};

// Returns a pointer into the constant tables, which stays valid while the program runs, or null if
// nothing fits. The tests go from special to general: a picture in the folder for points gets that
// recipe whatever its name is, and a pose is recognized by its ending before the table could claim
// it by its beginning.
const Recipe* Find(std::string_view address) {
    // Other kinds of files are refused even if their names have a known beginning.
    if (!address.ends_with(".png")) return nullptr;
    if (address.starts_with("Sprites/Points/")) return &Point;
    if (address.ends_with("_standbyPose.png")) return &Standing;
    // Without a slash, rfind gives npos, and npos + 1 wraps around to 0, so the whole address is
    // the name. "Sprites/Any/img_stamp_7.png" becomes "img_stamp_7.png".
    std::string_view name = address.substr(address.rfind('/') + 1);
    // The first fit wins, so a longer beginning must stand before a shorter one that it contains.
    // "img_uniform_icon_sd_1.png" also fits "img_uniform_icon_", and "bg_" would take over the
    // skill, story and lottery backgrounds if it were moved above them. A new row belongs above
    // the general row of its group.
    for (const Recipe& recipe : Recipes) {
        if (!name.starts_with(recipe.begin)) continue;
        // A refusal by `knows` ends the search and doesn't go on to later rows. A "bg_story_"
        // picture whose place is unknown therefore has no recipe at all, instead of quietly
        // becoming a stadium by way of "bg_". The test gets the full address, just as the drawing
        // function does.
        return recipe.knows && !recipe.knows(Subject(address)) ? nullptr : &recipe;
    }
    return nullptr;
}

// Exists only for its initializer, since a call can't stand alone outside of a function; nobody
// reads the value. It runs with the other static variables, and the language doesn't fix their
// order between files. The tables are constexpr, so they are ready however early somebody asks for
// a picture.
[[maybe_unused]] const int recipes = BuiltInContent::SetPictureRecipes({Artwork::Has, Artwork::Draw, Artwork::CutOf});

}  // namespace

// Only looks up the recipe and paints nothing. Draw gets past its first test for exactly the
// addresses for which this is true.
bool Artwork::Has(std::string_view address) {
    return Find(address) != nullptr;
}

Optional<Bitmap> Artwork::Draw(std::string_view address) {
    const Recipe* recipe = Find(address);
    if (!recipe) return {};
    // Rounds each side on its own to whole pixels. At a scale of 160, a tile of 256 by 192 becomes
    // 409.6 by 307.2 and so 410 by 307, which changes its proportions by less than a pixel.
    auto pixels = [&](int32_t size) {
        return static_cast<int32_t>(std::lround(static_cast<float>(size) * recipe->cut.pixelsPerUnit / 100));
    };
    // The drawing space stays 100 units wide whatever the number of pixels is. So the drawing
    // functions don't need to know the scale, and a sharper cut changes no coordinates in them.
    Painter painter(pixels(recipe->width), pixels(recipe->height), 100);
    recipe->draw(painter, Subject(address));
    return painter.Take();
}

// An unknown address gets the default cut, and so does a known one whose row has none. Ask Has to
// tell them apart.
SpriteCut Artwork::CutOf(std::string_view address) {
    const Recipe* recipe = Find(address);
    return recipe ? recipe->cut : SpriteCut();
}

}  // namespace engine_core::artwork
