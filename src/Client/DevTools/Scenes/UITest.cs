namespace Ardo.DevTools;

/// <summary>A component whose method buttons of test templates can call.</summary>
public sealed class UITest : Component
{
    public Node? m_uiCamera;

    [Bound]
    public void OnCallBack()
    {
    }
}
