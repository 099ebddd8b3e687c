namespace Ardo.Engine;

/// <summary>Hears a second click within 0.35 s, after its click.</summary>
public interface IDoubleClick
{
    void OnDoubleClick();
}
