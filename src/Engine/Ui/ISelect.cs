namespace Ardo.Engine;

/// <summary>Hears that its object took or lost the focus.</summary>
public interface ISelect
{
    void OnSelect(bool selected);
}
