namespace Ardo.Engine;

/// <summary>Hears the moves, in pixels, of a touch that came down on its object.</summary>
public interface IDrag
{
    void OnDrag(Vector2 delta);
}
