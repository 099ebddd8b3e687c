using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>The buttons of the game's screen that have to do with the view: to take a picture, and to keep to great foes or not.</summary>
public sealed class InGameInfoCamera : Component
{
    const int NOT_WHILE_MATCHING = 900961351;

    /// <summary>Shown while a foe has the view.</summary>
    public Button m_btnTargetCamera = null!;

    /// <summary>Lit while the view follows it.</summary>
    public Node m_objTargetCameraOn = null!;

    IDisposable? m_onTarget;

    static IFollowTarget? View => CameraHandler.Instance?.CurFollowTargetCam;

    protected override void OnCreated()
    {
        m_btnTargetCamera.Active = false;
        m_onTarget = MessageManager.Instance?.On<Message.GameTargetCameraEnable>(message => OnGameTargetCameraEnable(message.enable));
    }

    protected override void OnDestroyed() => m_onTarget?.Dispose();

    void OnGameTargetCameraEnable(bool bEnable)
    {
        m_btnTargetCamera.Active = bEnable;
        m_objTargetCameraOn.Active = View?.GetUserDisableLockOnTarget() == false;
    }

    /// <summary>Hides the screen and lets the player take a picture.</summary>
    [Bound]
    void OnClickUIOff()
    {
        if (MatchingManager.Instance is { IsWating: true }) CommonFunc.ShowFeedbackMessage(LocalizeText.Translation(NOT_WHILE_MATCHING));
        else UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.Picture, default);
    }

    /// <summary>The player wants the view to follow foes, or no longer.</summary>
    [Bound]
    void OnClickTargetCamera()
    {
        if (View is not { } view) return;
        bool follows = view.GetUserDisableLockOnTarget();
        view.SetUserDisableLockOnTarget(!follows);
        CameraHandler.Instance!.IsUnitLockOnState = follows;
        m_objTargetCameraOn.Active = follows;
    }
}
