namespace Ardo.Engine;

/// <summary>Called with the movement in pixels of a touch that started on its node.</summary>
public interface IDrag
{
    void OnDrag(Vector2 delta);
}
