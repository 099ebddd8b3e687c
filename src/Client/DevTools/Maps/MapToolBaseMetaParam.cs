using System.Globalization;
using Ardo.Schema;

namespace Ardo.DevTools;

/// <summary>An object that stands for a row of a table, and copies itself to and from it.</summary>
public abstract class MapToolBaseMetaParam : MapToolBaseParam
{
    public int m_metaId, m_zoneMetaId;

    /// <summary>Where the row came from.</summary>
    public string m_strFileName = "";

    /// <summary>It has changes that no row knows yet.</summary>
    public bool m_bChangeProperty;

    public void Set(int nMetaId, int nZoneMetaId, string strFileName) => (m_metaId, m_zoneMetaId, m_strFileName) = (nMetaId, nZoneMetaId, strFileName);

    public void ChangeFilePath(string strFileName) => m_strFileName = strFileName;

    public void SetChangeProperty() => m_bChangeProperty = true;

    public void ChangeValue<T>(ref T originValue, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(originValue, value)) SetChangeProperty();
        originValue = value;
    }

    /// <summary>Takes over what another one of its kind says, but not what it is and where it stands.</summary>
    public virtual bool Clone(MapToolBaseMetaParam other) => false;

    /// <summary>False for a row of another table.</summary>
    public virtual bool SaveMeta(Record? row) => false;

    public virtual bool LoadMeta(Record? row) => false;

    /// <summary>As tables write places: with two decimals.</summary>
    internal static double Round(float value) => double.Parse(value.ToString("0.00", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>Calls the object like its row, or by its number.</summary>
    protected void Name(string? name) => Node.Name = name is { Length: > 0 } ? name : $"Spawner({m_metaId})";
}
