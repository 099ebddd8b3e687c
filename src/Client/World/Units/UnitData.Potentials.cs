using System.Diagnostics.CodeAnalysis;
using Ardo.Data;
using ardo_msg_define;
using potential_meta;

namespace Ardo.World;

// The character's potentials (stat bonuses with a level) and his progress with each of them.
public sealed partial class UnitData
{
    readonly Dictionary<int, potential_info> m_dicPotential = [];

    /// <summary>Returns all potentials, in the order of their table.</summary>
    public static List<potential_data> GetPotentialDataList() => [.. MetaTable.Instance.All<potential_data>()];

    public static int GetPotentialDataCount() => MetaTable.Instance.All<potential_data>().Count();

    public static potential_data? GetPotentialDataFromIndex(int nIndex) => MetaTable.Instance.All<potential_data>().ElementAtOrDefault(nIndex);

    public static potential_data? GetPotentialDataFromMetaID(int nMetaId) => nMetaId < 1 ? null : MetaTable.Instance.Get<potential_data>(nMetaId);

    /// <summary>Returns the character's progress with a potential; null means the first level.</summary>
    public potential_info? GetPotentialInfo(int nMetaId) => m_dicPotential.GetValueOrDefault(nMetaId);

    public bool GetPotentialsFromIndex(int nIndex, [NotNullWhen(true)] out potential_data? potentialData, out potential_info? potentialInfo) =>
        GetPotentialsFromMetaID(GetPotentialDataFromIndex(nIndex)?.Meta_id ?? 0, out potentialData, out potentialInfo);

    public bool GetPotentialsFromMetaID(int nMetaId, [NotNullWhen(true)] out potential_data? potentialData, out potential_info? potentialInfo)
    {
        potentialData = GetPotentialDataFromMetaID(nMetaId);
        potentialInfo = potentialData is null ? null : GetPotentialInfo(nMetaId);
        return potentialData is not null;
    }

    public void SetPotentialInfo(potential_info info) => m_dicPotential[info.Potential_meta_id] = info;
}
