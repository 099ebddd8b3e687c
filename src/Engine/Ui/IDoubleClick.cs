namespace Ardo.Engine;

/// <summary>Called for a second click within 0.35 s, after <see cref="IClick.OnClick"/>.</summary>
public interface IDoubleClick
{
    void OnDoubleClick();
}
