namespace Ardo.World;

/// <summary>A button that locks the camera on the player's target, or ends the lock.</summary>
public sealed class UILockOnCamHud : Component
{
    public Button? m_Button;

    /// <summary>Shown while the camera is locked on a target.</summary>
    public Node? m_objOn;

    public void SetEnable(bool bEnable) => m_Button?.isEnabled = bEnable;

    protected override void Start()
    {
        m_Button ??= Node.Get<Button>();
        m_Button?.Clicked.Add(OnClickButton);
        Watch(() => CameraHandler.Instance?.IsZoneLockOnState == true, on => m_objOn?.Active = on);
    }

    static void OnClickButton() => UnitManager.Instance?.PC?.ToggleLockOnState();
}
