using System.Globalization;
using Ardo.Schema;

namespace Ardo.DevTools;

/// <summary>A map object that belongs to a table row. The object is loaded from that row and saved to it.</summary>
public abstract class MapToolBaseMetaParam : MapToolBaseParam
{
    public int m_metaId, m_zoneMetaId;

    /// <summary>Name of the file that contains the object's table row.</summary>
    public string m_strFileName = "";

    /// <summary>Whether the object has unsaved changes.</summary>
    public bool m_bChangeProperty;

    public void Set(int nMetaId, int nZoneMetaId, string strFileName) => (m_metaId, m_zoneMetaId, m_strFileName) = (nMetaId, nZoneMetaId, strFileName);

    public void ChangeFilePath(string strFileName) => m_strFileName = strFileName;

    public void SetChangeProperty() => m_bChangeProperty = true;

    public void ChangeValue<T>(ref T originValue, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(originValue, value)) SetChangeProperty();
        originValue = value;
    }

    /// <summary>Copies the settings of another object of the same type, except for id and position. Returns false for another type.</summary>
    public virtual bool Clone(MapToolBaseMetaParam other) => false;

    /// <summary>Writes the object's values into a row. Returns false if the row belongs to another table.</summary>
    public virtual bool SaveMeta(Record? row) => false;

    public virtual bool LoadMeta(Record? row) => false;

    /// <summary>Rounds a coordinate to two decimals, like those in the tables.</summary>
    internal static double Round(float value) => double.Parse(value.ToString("0.00", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>Sets the node's name to the row's name, or to the row's id if the name is empty.</summary>
    protected void Name(string? name) => Node.Name = name is { Length: > 0 } ? name : $"Spawner({m_metaId})";
}
