namespace Ardo.World;

/// <summary>A button that lets the camera keep to the target, or no longer.</summary>
public sealed class UILockOnCamHud : Component
{
    public Button? m_Button;

    public void SetEnable(bool bEnable) => m_Button?.isEnabled = bEnable;

    protected override void Start()
    {
        m_Button ??= Node.Get<Button>();
        m_Button?.Clicked.Add(OnClickButton);
    }

    static void OnClickButton() => UnitManager.Instance?.PC?.ToggleLockOnState();
}
