namespace Ardo.Core;

/// <summary>A manager that releases its game data. Destroy may be called twice.</summary>
public interface IDestroyable
{
    void Destroy();
}
