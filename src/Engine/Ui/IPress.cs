namespace Ardo.Engine;

/// <summary>Hears a touch come down on its object, and the end of that touch wherever it is.</summary>
public interface IPress
{
    void OnPress(bool pressed);
}
