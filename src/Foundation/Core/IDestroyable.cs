namespace Ardo.Core;

/// <summary>A manager that gives up what it holds of the game; it may be asked twice.</summary>
public interface IDestroyable
{
    void Destroy();
}
