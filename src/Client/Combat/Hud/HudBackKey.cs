using Ardo.Assets;
using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Handles the back key on the main screen when no window has taken it.</summary>
static class HudBackKey
{
    /// <summary>Closes an open panel. If there is none, asks whether the player wants to leave the dungeon, or to quit the game.</summary>
    public static eBACK_TYPE Back()
    {
        if (Close()) return eBACK_TYPE.FALSE;
        if (RunKind.Current is { } run) run.AskToLeave();
        else
            PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), App.Quit,
                () => UIManager.Instance?.Close(eUI_TYPE.MsgBox_Patch));
        return eBACK_TYPE.FALSE;
    }

    /// <summary>Closes open panels and menus of the main screen. Returns false when none was open.</summary>
    static bool Close() => InGameInfoUI.Current is { IsHide: false } hud && (hud.m_topInfo.OnOffToggle() || hud.m_bottomInfo.CloseOpen())
        || UIManager.Instance?.Node.GetAll<IHudPanel>(below: true).Exists(static panel => panel.Close()) == true;
}
