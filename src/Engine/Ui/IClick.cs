namespace Ardo.Engine;

/// <summary>Called when its node is clicked.</summary>
public interface IClick
{
    void OnClick();
}
