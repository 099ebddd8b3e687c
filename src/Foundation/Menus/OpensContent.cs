using ardo_define;

namespace Ardo.Menus;

/// <summary>For a button: a click opens the content or shows the condition for opening it. Hides the button if the content's window doesn't exist.</summary>
public sealed class OpensContent : Component
{
    const float CLOSED = 0.5f;

    public DisplayUIType_e m_Type;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(() => MenuManager.OpenByKey(m_Type));

    protected override void OnEnabled()
    {
        if (!ContentsOpenManager.HasWindow(m_Type)) Node.Active = false;
        Node.Get<Widget>()?.Alpha = ContentsOpenManager.Instance.IsOpenContentsFromUIType(m_Type) ? 1 : CLOSED;
    }
}
