namespace Ardo.DevTools;

/// <summary>An action that does nothing.</summary>
public sealed class UITestAction : UIAction
{
    public int m_Test;
}
