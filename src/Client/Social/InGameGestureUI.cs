/*
 * Runs the scene in which an NPC waits for a certain gesture. GesturesReceiver opens the window
 * and calls SetGesture, which moves the camera closer, pauses automatic play and tells the server
 * that the dialogue has started. OnClickGesture then leads either to DelayClose, which ends in
 * Leave, or to ErrorGesture, which lets the player try again. Leave moves the camera back before
 * it closes the window, and OnClose reverses the rest.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using gesture_meta;
using skill_meta;

namespace Ardo.Social;

/// <summary>
/// Opens when an NPC expects a gesture: the camera moves closer, and the player chooses the gesture. After a wrong gesture the player can try again.
/// </summary>
public sealed class InGameGestureUI : UIBase2D
{
    const float NEAR = 2, MARK = 0.5f, BREATH = 0.1f, ERROR = 1;

    public Button m_Exit = null!;
    public List<GestureButton> m_listGesture = [];
    public Sprite m_SelectSprite = null!;
    public Label m_Message = null!, m_ErrorMessage = null!;

    int nGestureMetaID;
    float fTargetBackDistance;

    /// <summary>Whether a gesture is being shown or the window is closing. Further taps are ignored meanwhile.</summary>
    bool bIng;

    public override eUI_TYPE GetUIType() => eUI_TYPE.InGameGesture;

    public override void Initialize()
    {
        (m_SelectSprite.Node.Active, m_ErrorMessage.Node.Active) = (false, false);
    }

    public void SetGesture(int gestureMetaId)
    {
        nGestureMetaID = gestureMetaId;
        // Must be read before the camera moves, because Leave returns to this distance.
        fTargetBackDistance = CameraHandler.Instance?.FollowCameraBackDistance() ?? 0;
        Move(NEAR);
        // Each button gets the normal gesture with its own index, or 0 without a SocialManager.
        for (int i = 0; i < m_listGesture.Count; i++)
            m_listGesture[i].Set(SocialManager.Instance?.GetGestureSkill(gesturetype_e.Normal, i) ?? 0, OnClickGesture);
        AutoPlayManager.Instance.SetAutoPause(bPause: true, bTimer: false);
        NetworkManager.Instance?.cn_event_npc_dialogue_start();
        UIManager.Instance?.HideAll(GetUIType());
        // In automatic quest play the correct gesture is chosen for the player after half a
        // second.
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)) After(MARK, () => OnClickGesture(nGestureMetaID));
    }

    /// <summary>
    /// Reports the key as handled at once, although the window closes only after the camera has
    /// moved back, and even if bIng blocks the exit.
    /// </summary>
    public override eBACK_TYPE Back()
    {
        OnExitTemp();
        return eBACK_TYPE.TRUE;
    }

    protected override void OnClose()
    {
        // Reverses what SetGesture did, and the turning of the units that GesturesReceiver
        // started.
        NetworkManager.Instance?.cn_event_npc_dialogue_stop(0, 0);
        AutoPlayManager.Instance.SetAutoPause(bPause: false);
        UIManager.Instance?.ShowAll();
        DialogManager.Instance?.ReturnOrinRotationToAround();
        base.OnClose();
    }

    void OnClickGesture(int nMetaId)
    {
        if (bIng || !ChatMainHudUI.CanGesture()) return;
        bIng = true;
        // The character performs a wrong gesture, too; only the routine that follows differs.
        InputManager.Instance?.InputGestureSlot(nMetaId);
        StartRoutine(nMetaId == nGestureMetaID ? DelayClose() : ErrorGesture(nMetaId));
    }

    /// <summary>Waits until the character has performed the correct gesture, then closes the window.</summary>
    IEnumerator DelayClose()
    {
        (m_Exit.Active, m_Message.Node.Active) = (false, false);
        yield return Show(nGestureMetaID);
        yield return Leave();
    }

    IEnumerator ErrorGesture(int nMetaId)
    {
        m_ErrorMessage.Node.Active = true;
        Routine message = After(ERROR, () => m_ErrorMessage.Node.Active = false);
        yield return Show(nMetaId);
        // The error disappears after one second or at the end of the gesture, whichever comes
        // first. Stopping the timer keeps it from hiding the error of a later attempt.
        message.Stop();
        m_ErrorMessage.Node.Active = false;
        yield return Wait.Seconds(BREATH);
        bIng = false;
    }

    /// <summary>Marks the gesture's button for a moment, and waits until the character has performed the gesture.</summary>
    IEnumerator Show(int gesture)
    {
        // Converts milliseconds to seconds. For 2000, the mark is visible for 0.5 s and 1.5 s
        // remain; for 300, it is visible for 0.3 s and nothing remains. An unknown skill takes no
        // time.
        float time = (float)(MetaTable.Instance.Get<skill_data>(gesture)?.AnimationTime ?? 0) * 0.001f;
        if (m_listGesture.Find(button => button.MetaId == gesture) is { } chosen) m_SelectSprite.Node.LocalPosition = chosen.Node.LocalPosition;
        m_SelectSprite.Node.Active = true;
        yield return Wait.Seconds(Math.Min(time, MARK));
        m_SelectSprite.Node.Active = false;
        yield return Wait.Seconds(Math.Max(0, time - MARK));
    }

    [Bound]
    void OnExitTemp()
    {
        if (bIng) return;
        bIng = true;
        StartRoutine(Leave());
    }

    IEnumerator Leave()
    {
        if (CameraHandler.Instance is { } view) yield return view.CameraMoving(fTargetBackDistance);
        yield return Wait.Seconds(BREATH);
        SelfClose();
    }

    void Move(float distance)
    {
        // Runs on the camera handler and isn't awaited, so SetGesture continues while the camera
        // moves.
        if (CameraHandler.Instance is { } view) view.StartRoutine(view.CameraMoving(distance));
    }
}
