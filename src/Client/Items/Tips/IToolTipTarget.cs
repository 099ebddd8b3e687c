namespace Ardo.Items;

/// <summary>What an open tip belongs to.</summary>
public interface IToolTipTarget
{
    /// <summary>Gives the action that closes the tip, to be called when the target goes away; none takes it back.</summary>
    void OnRegistCloseCallBack(Action? close);
}
