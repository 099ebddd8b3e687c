namespace Ardo.Engine;

/// <summary>Called when its node gets or loses the focus.</summary>
public interface ISelect
{
    void OnSelect(bool selected);
}
