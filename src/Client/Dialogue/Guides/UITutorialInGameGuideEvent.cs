namespace Ardo.Dialogue;

/// <summary>Notifies a control lesson when the button that it explains is pressed.</summary>
public sealed class UITutorialInGameGuideEvent : Component, IPress
{
    public Action? Pressed { get; set; }

    void IPress.OnPress(bool pressed)
    {
        if (pressed) Pressed?.Invoke();
    }
}
