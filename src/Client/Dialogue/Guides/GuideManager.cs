using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_quest;

namespace Ardo.Dialogue;

/// <summary>
/// Shows the lessons about controls that the server starts, and tells the server when the player has used the control. Also gives back everything that a guide
/// of any kind has taken from the player.
/// </summary>
public sealed class GuideManager : AutoSingletonMB<GuideManager>, IZoneEntry, IReconnected, IDestroyable
{
    const string GUIDE = "bundle/ui/tutorial/ui_guide_controls", PET_PLAY = "pet_playing";

    /// <summary>Seconds within which the next step of a lesson should arrive.</summary>
    const float NEXT_STEP = 3;

    UITutorialInGameGuide? m_guide;
    Routine? m_petPlay;
    float m_fNextStep;
    DisplayUIType_e m_requestGuideType;
    Action<ArdoPacket>? m_onSkillGuideCallback;

    /// <summary>Whether the server runs a lesson of several steps, and whether it has limited the controls or stopped the character for a guide.</summary>
    bool m_bQuest, m_bLimited, m_bPaused;

    /// <summary>Controls that the player used before their lesson; these lessons are skipped.</summary>
    readonly HashSet<ControlLesson> m_known = [];

    /// <summary>The names of all lessons about controls.</summary>
    public static IEnumerable<string> Lessons => ControlLesson.All.Keys;

    /// <summary>Whether a lesson darkens the screen, so that only its own control works.</summary>
    public bool IsGuide => m_guide.Live()?.IsCovering == true;

    /// <summary>Whether a lesson darkens the screen, or has just ended, so that its next step may follow.</summary>
    public bool IsTeaching => IsGuide || Clock.Time < m_fNextStep;

    /// <summary>The direction in which the character dodges if the player pushes none; null if no lesson about dodging is visible.</summary>
    public Vector3? DodgeDirection => m_guide.Live()?.DodgeDirection;

    /// <summary>Whether a monster attacks the player's character. Guides that take the player's controls wait meanwhile.</summary>
    public static bool IsAttacked => InGameInfoCharState.IsAimedAt;

    /// <summary>Keeps the character in the situation that a lesson is about.</summary>
    internal TutorialFreeze Freeze { get; } = new();

    /// <summary>Holds the move pad for the lessons about pushing it.</summary>
    internal TutorialPad Pad { get; } = new();

    static bool IsPrologue => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true;

    /// <summary>Sets the menu that the next guide from the server will be about.</summary>
    public void SetRequestGuide(DisplayUIType_e type) => m_requestGuideType = type;

    /// <summary>Carries out the server's message about a lesson, in the prologue as well as in the rest of the game.</summary>
    public void Receive_Guide(sn_guide notice)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);
        if (notice is { __isset.guide_quest_start: true, Guide_quest_start: true }) Begin();
        if (notice is { __isset.guide_quest_end: true, Guide_quest_end: true }) DestroyInGameGuide();
        bool obeys = m_bQuest || IsPrologue;
        if (notice.__isset.buttons && obeys) LimitControls(notice.Buttons);
        if (notice.__isset.tutorial_guide) Show(notice.Tutorial_guide ?? "");
        if (notice.__isset.pause && obeys) Pause(notice.Pause);
    }

    /// <summary>
    /// Called when the player uses a key or controller button. Returns whether it works: a lesson that darkens the screen lets only its own control through.
    /// Otherwise remembers the control, so that its lesson is skipped.
    /// </summary>
    public bool OnCommand(Command command)
    {
        if (IsGuide) return m_guide!.Takes(command);
        foreach (ControlLesson step in ControlLesson.All.Values)
            if (step.IsPlain && step.Control == command && !m_known.Contains(step) && step.IsAvailable) m_known.Add(step);
        return true;
    }

    /// <summary>Ends the current lesson, because lessons don't continue in another zone.</summary>
    void IZoneEntry.OnZoneEnter() => DestroyInGameGuide();

    void IReconnected.OnReconnectComplete() => DestroyInGameGuide();

    public void Destroy() => DestroyInGameGuide();

    /// <summary>Ends the current lesson. After a lost connection the server starts the lesson again.</summary>
    public void DestroyInGameGuide()
    {
        (m_bQuest, m_requestGuideType) = (false, 0);
        m_guide.Live()?.Node.Destroy();
        m_guide = null;
        m_petPlay?.Stop();
        ReleaseSkillGuideCallback();
        Release();
    }

    /// <summary>
    /// Gives back what a guide has taken from the player: the frozen character, the move pad, the controls, the usual camera and the wait indicator.
    /// Every end of a guide leads here, whether the player has finished or skipped it, or its window, its zone or the connection is gone.
    /// </summary>
    public void Release()
    {
        Freeze.Release();
        Pad.Release();
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);
        if (m_bPaused) Pause(false);
        if (m_bLimited && InGameInfoUI.Current?.m_bottomInfo is { } controls)
        {
            controls.ShowControls(new() { Dpad = true, Attack = true, Dodge = true, Skill_active = true, Skill_relateactive = true, Skill_speical = true },
                swaps: true);
            controls.SetArea(DataManager.Instance.Access<Data.World>().ZoneType);
        }
        m_bLimited = false;
        if (CameraHandler.Instance is { } view && view.GetCameraMode() == E_CAMERA_MODE.FollowTargetShoulderView)
            view.SetCameraMode(E_CAMERA_MODE.FollowTargetBackView);
    }

    /// <summary>Removes the additional handler for hits, which only the first hit of a lesson needs.</summary>
    public void ReleaseSkillGuideCallback()
    {
        NetworkManager.Instance?.RemoveReceiver(Id_e.sn_skill_hit, m_onSkillGuideCallback);
        m_onSkillGuideCallback = null;
    }

    /// <summary>Begins a lesson of several steps.</summary>
    void Begin()
    {
        m_bQuest = true;
        if (m_requestGuideType == DisplayUIType_e.PetPlay) Show(PET_PLAY);
        ReleaseSkillGuideCallback();
        m_onSkillGuideCallback = NetworkManager.Instance?.AddReceiver(Id_e.sn_skill_hit, "sn_skill_hit_for_guide");
    }

    void LimitControls(GuideButtons buttons)
    {
        m_bLimited = true;
        InGameInfoUI.Current?.m_bottomInfo.ShowControls(buttons);
    }

    /// <summary>Stops the character and blocks the player's input, or releases both.</summary>
    void Pause(bool on)
    {
        m_bPaused = on;
        InGameInfoUI.Current?.m_bottomInfo.SetPadBlock(on);
        InputManager.Instance?.BlockInput(on, this);
        if (!on) CameraHandler.Instance?.StopLockOnRotateX();
    }

    void Show(string step)
    {
        if (step == PET_PLAY)
        {
            m_petPlay?.Stop();
            m_petPlay = StartRoutine(coShowPetPlay());
            return;
        }
        // The player has used this control already, so the lesson is skipped. The prologue teaches everything.
        if (!IsPrologue && ControlLesson.All.TryGetValue(step, out ControlLesson? control) && m_known.Contains(control))
        {
            m_guide.Live()?.ShowGuide("", static _ => { });
            SendLearned(skipped: false);
            return;
        }
        if (m_guide.Live() is not null || step.Length > 0) Make()?.ShowGuide(step, SendLearned);
    }

    /// <summary>Starts the lesson about how pets play as soon as the player is free, because the lesson moves the camera.</summary>
    static IEnumerator coShowPetPlay()
    {
        while (!PlayerAttention.IsFree) yield return null;
        UIManager.Instance?.Open(eUI_TYPE.TutorialGuide_PetPlaying, default(UIEmptyParam));
    }

    /// <summary>Returns the object that shows the lessons, and creates it if there is none.</summary>
    UITutorialInGameGuide? Make()
    {
        if (m_guide.Live() is { } known) return known;
        if (UIManager.Instance is not { } windows || RuntimeObjectManager.Instance?.Instantiate<Node>(GUIDE, usePatch: true) is not { } made) return null;
        made.SetParent(windows.UIRepository2D.Node, keepWorld: false);
        return m_guide = made.Get<UITutorialInGameGuide>();
    }

    /// <summary>
    /// Tells the server that the player has learned the control. If the player skips a step, the server ends the whole lesson. In the prologue it would end the
    /// whole prologue, so there a skipped step only counts as learned.
    /// </summary>
    void SendLearned(bool skipped)
    {
        m_fNextStep = skipped ? 0 : Clock.Time + NEXT_STEP;
        NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: skipped && !IsPrologue, pet_completed: false, cutscene3_end: false);
    }
}
