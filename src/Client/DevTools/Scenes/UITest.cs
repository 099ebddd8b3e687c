namespace Ardo.DevTools;

/// <summary>A component with a method that the buttons of test templates can call.</summary>
public sealed class UITest : Component
{
    public Node? m_uiCamera;

    [Bound]
    public void OnCallBack()
    {
    }
}
