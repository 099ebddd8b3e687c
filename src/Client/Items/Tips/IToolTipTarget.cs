namespace Ardo.Items;

/// <summary>A widget to which an open tooltip belongs.</summary>
public interface IToolTipTarget
{
    /// <summary>Sets the action that closes the tooltip. The widget must call it when it disappears; null removes the action.</summary>
    void OnRegistCloseCallBack(Action? close);
}
