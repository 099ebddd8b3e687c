using Ardo.Combat;
using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

sealed class MiniGameShortCuts : FeatureShortCuts
{
    /// <summary>Opens the dungeon window with the mini games, where the one that is open now is selected.</summary>
    public MiniGameShortCuts() => Offers(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_EVENT, static () => MinigameContentsOpenCheck.IsOffered, static () =>
    {
        if (!UIManager.CanOpen(eUI_TYPE.DungeonUI)) return;
        MiniGameManager games = MiniGameManager.Instance;
        int open = games.GetFirstActiveMinigame()?.Meta_id ?? games.GetFirstActiveDungeon()?.Meta_id ?? 0;
        UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(DungeonType_e.SpecialWyrmhold, open));
    });
}
