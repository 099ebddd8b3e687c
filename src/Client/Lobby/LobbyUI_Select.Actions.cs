/*
 * Carries out what the player does with the selected character: entering the game, reserving its
 * deletion and cancelling that. The handlers look the character up at the moment of the click and
 * do nothing if there is none. Deletion has two stages: OnDeleteCharacter reserves it after a
 * question, and as long as it is pending, OnDeleteCharacterCancel opens a box with a countdown
 * that can withdraw it. Declining either box leads to OnCheckClosePopup, which switches the main
 * camera off again.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_lobby;

namespace Ardo.Lobby;

// Entering the game with a character, and deleting characters.
public sealed partial class LobbyUI_Select
{
    const int TAKE_GIFTS = 900999509, KEEP = 900977475, KEEP_TEXT = 900977528;
    /// <summary>
    /// Seconds between two updates of the countdown, so the text is renewed about ten times a
    /// second.
    /// </summary>
    const float COUNT = 0.1f;

    /// <summary>
    /// An id of 0 stands for no character. The manager is told first, because OnClickStart asks it
    /// for the current character.
    /// </summary>
    void OnCheckStart(long lCharacterDbID)
    {
        if (lCharacterDbID == 0) return;
        Manager.OnSelectCharacterInfo(lCharacterDbID);
        OnClickStart();
    }

    [Bound]
    void OnClickStart()
    {
        // Stops without a character, with an id below 1, or while the character's deletion is
        // pending.
        if (Manager.GetCharacterInfo() is not { Db_id: > 0 } info || LobbyManager.IsPendingDeletion(info)) return;
        if (!MyAccount.CheckNeesdSelectReturnCharacter())
        {
            Manager.StartGame(m_lSelectedDbId, info.Meta_id, info.Name);
            return;
        }
        // The choice of a returning character is recorded for the account, so the player has to
        // confirm it. Both the record and the start happen in the callback; declining changes
        // nothing.
        MsgBoxUI.ShowTwoButtonMessage("", LocalizeText.Translation(TAKE_GIFTS), () =>
        {
            MyAccount.bReturnAccount = false;
            MyAccount.LobbyCharData.SetReturnCharacter(m_lSelectedDbId, true);
            Manager.StartGame(m_lSelectedDbId, info.Meta_id, info.Name);
        });
    }

    /// <summary>Enters the game with the character that <see cref="LaunchSettings.AutoLogin"/> names or, if there is none, with the selected one.</summary>
    void StartWithoutInput()
    {
        UIHide.IsLogin = true;
        for (int i = 0; i < Manager.GetCharacterInfoCount(); i++)
            if (Manager.GetCharacterInfo(i) is { } info && info.Name == LaunchSettings.AutoLogin.Character) OnSelected(info.Db_id);
        OnClickStart();
    }

    [Bound]
    void OnDeleteCharacter()
    {
        if (Manager.GetCharcterInfo(m_lSelectedDbId) is not { Db_id: > 0 } info) return;
        // The name was typed by a player, so it is escaped before a label shows it. Confirming
        // only reserves the deletion, which can still be cancelled.
        UIManager.Instance?.Open<MsgBoxUI_Lobby, MsgBoxUI_Lobby.LobbyParam>(eUI_TYPE.MsgBoxLobby, new(
            info.Is_guild_member, Label.Escape(info.Name),
            () => Manager.DeleteCharacter(m_lSelectedDbId, delete_e.RESERVE), () => StartRoutine(OnCheckClosePopup())));
    }

    [Bound]
    void OnDeleteCharacterCancel()
    {
        if (Manager.GetCharcterInfo(m_lSelectedDbId) is { Db_id: > 0 } info && LobbyManager.IsPendingDeletion(info)) StartRoutine(coForceSetMsgBox());
    }

    /// <summary>Asks whether to cancel the deletion, and shows the remaining time.</summary>
    IEnumerator coForceSetMsgBox()
    {
        MsgBoxUI.MsgInfo info = new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(KEEP), LocalizeText.Translation(KEEP_TEXT, 0), Keep, Leave);
        // Uses a message box that already exists or else opens one. ForceSet below passes the full
        // info each time, so an existing box gets these texts and callbacks too.
        MsgBoxUI? box = UIManager.Instance?.Get<MsgBoxUI>(eUI_TYPE.MsgBox) ?? MsgBoxUI.Open(info);
        while (true)
        {
            string remaining = Manager.GetStrConverDeleteTimeFromDbId(m_lSelectedDbId);
            string clock = remaining.Length > 0 ? remaining : UiFormat.LongClock(TimeSpan.Zero);
            box.Live()?.ForceSet(info with { description = LocalizeText.Translation(KEEP_TEXT, clock) });
            // An empty time means that the countdown is over. The box has just been given a clock
            // of zero, and the routine ends.
            if (remaining.Length == 0) yield break;
            yield return Wait.Seconds(COUNT);
        }

        void Keep()
        {
            // Ends the countdown, which would otherwise go on writing to the box after the answer.
            StopRoutines();
            // The time may have run out while the box was open; then no cancellation is sent.
            if (Manager.GetRemainDeleteTimeFromDbId(m_lSelectedDbId) > 0) Manager.DeleteCharacter(m_lSelectedDbId, delete_e.CANCEL);
        }

        void Leave()
        {
            StopRoutines();
            StartRoutine(OnCheckClosePopup());
        }
    }

    /// <summary>Disables the main camera, which a closing message box activates, because the lobby has its own camera.</summary>
    static IEnumerator OnCheckClosePopup()
    {
        // The box activates the camera while closing, so disabling it has to wait until the end of
        // the frame.
        yield return Wait.EndOfFrame;
        CameraHandler.Instance?.SetEnableCamera(false);
    }
}
