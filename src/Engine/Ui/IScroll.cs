namespace Ardo.Engine;

/// <summary>Hears the mouse wheel turn over its object.</summary>
public interface IScroll
{
    void OnScroll(float delta);
}
