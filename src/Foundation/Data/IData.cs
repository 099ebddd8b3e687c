namespace Ardo.Data;

/// <summary>A model of the player's state; the data manager makes and drops it.</summary>
public interface IData
{
    void Initialize()
    {
    }

    void Release()
    {
    }
}
