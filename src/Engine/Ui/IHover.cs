namespace Ardo.Engine;

/// <summary>Hears the mouse come over its object and leave it.</summary>
public interface IHover
{
    void OnHover(bool over);
}
