namespace Ardo.Engine;

/// <summary>Called when the mouse wheel is turned over its node.</summary>
public interface IScroll
{
    void OnScroll(float delta);
}
