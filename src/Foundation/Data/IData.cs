namespace Ardo.Data;

/// <summary>A data model, which <see cref="DataManager"/> creates and removes.</summary>
public interface IData
{
    void Initialize()
    {
    }

    void Release()
    {
    }
}
