namespace Ardo.Engine;

/// <summary>Called when the mouse pointer enters or leaves its node.</summary>
public interface IHover
{
    void OnHover(bool over);
}
