using Ardo.Account;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Content;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Lobby;
using Ardo.Net;
using Ardo.People;
using Ardo.Quests;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

// How the player comes back into the world and closes all windows.
public sealed partial class RandomWorld
{
    /// <summary>Frames between two presses, frames without any window until the world counts as calm, and frames until the player counts as stuck.</summary>
    const int HAND = 20, QUIET = 40, STUCK = 90 * 40;

    /// <summary>Frames for which the player waits for the list of characters.</summary>
    const int PATIENT = 10 * 40;

    /// <summary>Seconds for which automatic play is watched, and for which the character may stand still meanwhile.</summary>
    const float WATCHED = 180, LONGEST_STAND = 95;

    /// <summary>Windows that count as open whatever their layer is.</summary>
    static readonly eUI_TYPE[] s_open = [eUI_TYPE.Dialog, eUI_TYPE.TutorialGuide, eUI_TYPE.FadeScreen, eUI_TYPE.NpcQuestDialog, eUI_TYPE.QuestReward];

    /// <summary>Windows that close by themselves and hold nobody up.</summary>
    static readonly eUI_TYPE[] s_passing = [eUI_TYPE.CombatPowerPopUp, eUI_TYPE.InGameNotice];

    /// <summary>
    /// How the player leaves windows that don't close with Escape. Each function returns whether it has pressed anything: it can't if other windows cover it.
    /// </summary>
    (eUI_TYPE Window, Func<bool> Leave)[] Ways =>
    [
        (eUI_TYPE.TutorialGuide, () => Shown<UITutorialGuide>(eUI_TYPE.TutorialGuide)?.m_objQuit is { ActiveInTree: true } asks
            && Click(ButtonsIn(asks).Find(button => button.Node.Name == "leave"))),
        (eUI_TYPE.MsgBox, () => Click(m_log.Pick(ButtonsIn(Shown<MsgBoxUI>(eUI_TYPE.MsgBox)!.Node)))),
        (eUI_TYPE.MsgBoxRevival, () => Click(m_log.Pick(ButtonsIn(Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)!.Node)))),
        (eUI_TYPE.QuestOutBreakWarpPopup, () => Click(m_log.Pick(ButtonsIn(Shown<OutBreakWarpPopupUI>(eUI_TYPE.QuestOutBreakWarpPopup)!.Node)))),
        (eUI_TYPE.RequestMsgBox, () => Click(m_log.Pick(ButtonsIn(Shown<RequestBoxUI>(eUI_TYPE.RequestMsgBox)!.Node)))),
        (eUI_TYPE.FieldPvpRequest, () => Click(m_log.Pick(ButtonsIn(Shown<FieldPvpRequestUI>(eUI_TYPE.FieldPvpRequest)!.Node)))),
        (eUI_TYPE.DungeonReady, () => Click(m_log.Pick(ButtonsIn(Shown<DungeonReadyUI>(eUI_TYPE.DungeonReady)!.Node)))),
        (eUI_TYPE.QuestReward, () => Click(Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv)),
        // While the chat is open, Enter belongs to it.
        (eUI_TYPE.Dialog, () => !Ui.IsOpenUI(eUI_TYPE.ChatUI) && Key("Enter")),
    ];

    static IEnumerable<eUI_TYPE> Windows => Ui.UIRepository2D.All.OfType<UIBase2D>().Where(window => window is { Node.ActiveInTree: true, IsHide: false })
        .Where(window => window.UILayer is eUI_LAYER.MENU or eUI_LAYER.POPUP || s_open.Contains(window.GetUIType()))
        .Select(window => window.GetUIType()).Except(s_passing);

    bool IsCalm => SceneNow == eSCENE_TYPE.InGame && IsPlaying() && !Ui.IsWaiting() && Net is { IsConnected: true, p_ReConnect: 0 } && !IsFilm && !Windows.Any()
        && Pc?.p_UnitState.IsDead() == false && Realm.Game!.Read(() => Avatar is { IsReady: true });

    /// <summary>In the prologue there is no automatic play.</summary>
    static bool IsPrologue => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true;

    static bool IsFilm => TimelineCutSceneManager.Instance?.IsPlay() == true;

    /// <summary>Answers everything, closes all windows and returns into the world, until nothing has happened for a moment.</summary>
    void Calm()
    {
        if (Pc is not null) AutoPlayManager.Instance.StopQuest();
        for (int quiet = 0, frame = 0; quiet < QUIET; frame++)
        {
            if (frame == STUCK)
            {
                Report($"stuck in {SceneNow} {Fact.Set(Windows)}", "The player can't return to the world.");
                Net.Disconnect(needReConnect: false);
                SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Login);
                frame = 0;
            }
            Step();
            quiet = IsCalm ? quiet + 1 : 0;
            if (quiet == 0 && frame % HAND == 0 && !Ui.IsWaiting()) Answer();
        }
    }

    /// <summary>Does one thing that leads back to the world.</summary>
    void Answer()
    {
        if (Ways.Any(way => Ui.IsOpenUI(way.Window) && way.Leave())) return;
        if (SceneNow == eSCENE_TYPE.Login) ComeIn();
        else if (Windows.Any()) PressAtOnce("Escape");
        else if (SceneNow == eSCENE_TYPE.Lobby) Choose();
    }

    void ComeIn()
    {
        if (Ui.IsOpenUI(eUI_TYPE.ServerSelect)) Click(Shown<LoginServerSelectUI>(eUI_TYPE.ServerSelect)!.m_btnConnect);
        else if (Title is { m_BtnLogin: { Node.ActiveInTree: true } login } && IsInReach(login))
        {
            LogIn("anna", "secret");
            // The title is still shown for a moment, and a second login would be interrupted by the first.
            for (int frames = 0; frames < PATIENT && SceneNow == eSCENE_TYPE.Login && !Windows.Any(); frames++) Step();
        }
    }

    /// <summary>Starts with the selected character, or selects another one.</summary>
    void Choose()
    {
        if (Shown<LobbyUI>(eUI_TYPE.Lobby) is null || !Selection.Node.ActiveInTree) return;
        if (m_log.OneIn(4)) Click(m_log.Pick(Slots.Select(slot => slot.m_btnSelect)));
        else Click(Selection.m_BtnStart);
    }

    /// <summary>Clicks the control if nothing covers it.</summary>
    bool Click(Component? control)
    {
        if (control is not { Node.ActiveInTree: true } || control.Node.Get<UiRect>() is not { } place || !IsInReach(control)) return false;
        Tap(Place(place));
        return true;
    }

    bool Key(string key)
    {
        PressAtOnce(key);
        return true;
    }

    static List<Button> ButtonsIn(Node node) => [.. node.GetAll<Button>(below: true).Where(button => button.Node.ActiveInTree)];

    /// <summary>
    /// Automatic play follows the character's quests, while at first other things come in between. The character mustn't stand idle for long.
    /// </summary>
    void FollowQuests()
    {
        m_log.Note("follows quests for a while");
        float idle = 0;
        Vector3 place = default;
        int frame = 0;
        for (float passed = 0; passed < WATCHED && idle < LONGEST_STAND; passed += Frame)
        {
            Step();
            if (++frame % (4 * HAND) == 0 && !AutoPlayManager.Instance.IsOn && !Ui.IsWaiting())
            {
                // Whoever is defeated, for example, has to choose something before automatic play can go on.
                if (IsCalm) InGameInfoAutoButton.OnHoldAuto();
                else Answer();
            }
            if (passed < WATCHED / 3 && m_log.OneIn(400)) Act(Interruptions);
            // Somebody asks the player a question, which automatic play leaves to him.
            if (frame % (4 * HAND) == 0 && Shown<DialogUI>(eUI_TYPE.Dialog) is { m_pDialogSelectItem: { Node.ActiveInTree: true } question }) question.Choose();
            // A question that follows the start of automatic play is left to him, too, for five minutes.
            if (frame % (4 * HAND) == 0 && Ui.IsOpenUI(eUI_TYPE.MsgBox)) Answer();
            if (Pc is not { } pc || !IsPlaying()) continue;
            bool acts = pc.p_UnitState.IsSkill() || pc.p_UnitState.IsGather() || IsFilm || WalkPath.Distance(pc.p_Transform.Position, place) > 0.5f
                || QuestHandler.MainQuestInfo is { WaitLevelUp: true }
                // Only the player can do something in this menu, in which the story goes on, and in the prologue, to which another character may have led.
                || Ui.IsOpenUI(eUI_TYPE.MenuCommonForm) || IsPrologue
                // The player has sent the character to somebody, whose window waits for him for five minutes.
                || Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog);
            idle = acts ? 0 : idle + Frame;
            if (acts) place = pc.p_Transform.Position;
        }
        if (idle >= LONGEST_STAND) Report($"idle {AutoPlayManager.Instance.WaitReason} {Fact.Set(Windows)}", "Automatic play does nothing.");
        Calm();
    }

    /// <summary>What the screen and the client show, for a report.</summary>
    string State() => UIManager.Instance is null ? ""
        : $"{SceneNow} {GameManager.Instance?.p_LoadedState}, zone {DataManager.Instance.Access<Data.World>().ZoneMetaID}, "
        + $"story {QuestHandler.MainQuestInfo?.MetaId}, character {Pc?.p_UnitState.CurrentState}, input blocked {InputManager.Instance?.bInputBlock}, "
        + $"waits {Ui.IsWaiting()}, connected {NetworkManager.Instance?.IsConnected} {NetworkManager.Instance?.p_ReConnect}, film {IsFilm}, "
        + $"auto {AutoPlayManager.Instance.GetAutoType()} {AutoPlayManager.Instance.WaitReason}, windows {Fact.Set(Windows)}, "
        + $"texts {string.Join(" | ", Texts.Where(text => text.Length > 6).Take(12))}";
}
