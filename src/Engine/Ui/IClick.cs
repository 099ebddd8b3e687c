namespace Ardo.Engine;

/// <summary>Hears that its object was pressed and released.</summary>
public interface IClick
{
    void OnClick();
}
