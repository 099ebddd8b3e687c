namespace Ardo.Engine;

/// <summary>Called when a touch starts on its node, and when that touch ends, wherever that is.</summary>
public interface IPress
{
    void OnPress(bool pressed);
}
