using ardo_msg_inventory;
using gimmick_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>The player's seeds, and what grows on the farm.</summary>
public sealed class Farm : IData
{
    readonly List<long> m_listSeed = [];
    bool m_bOpenCondition;
    double m_dHarvestFactor;

    public int SeedCount => m_listSeed.Count;

    /// <summary>The farm's window opens when its next list comes.</summary>
    public bool IsOpenCondition => m_bOpenCondition;

    /// <summary>What a second of waiting costs at the harvest.</summary>
    public double HarvestFactor => m_dHarvestFactor;

    /// <summary>The seed that is being planted; 0 for none.</summary>
    public int FarmSeedMetaId { get; set; }

    /// <summary>What the character is gathering from.</summary>
    public GimmickType_e GatherType { get; private set; }

    /// <summary>What grows, the newest last; null until the server has told.</summary>
    public List<making_item>? ListMakingFarm { get; private set; }

    public int p_FarmMakinListcunt => ListMakingFarm?.Count ?? 0;

    public void Release()
    {
        m_listSeed.Clear();
        GatherType = 0;
    }

    public void AddSeed(long lItemDbId) => m_listSeed.Add(lItemDbId);

    public void RemoveSeed(long lItemDbId) => m_listSeed.Remove(lItemDbId);

    public long GetSeed(int nIndex) => m_listSeed[nIndex];

    public void SetOpenCondition(bool bOpen) => m_bOpenCondition = bOpen;

    public void SetHarvestFactor(double dHarvestFactor) => m_dHarvestFactor = dHarvestFactor;

    public void setFarmMakingList(List<making_item> list) => ListMakingFarm = list;

    public void AddFarmMaking(making_item item)
    {
        ListMakingFarm ??= [];
        int known = ListMakingFarm.FindIndex(other => other.Db_id == item.Db_id);
        if (known >= 0) ListMakingFarm.RemoveAt(known);
        ListMakingFarm.Add(item);
    }

    /// <summary>Remembers the kind of thing that the character bends over; null when it stands up.</summary>
    public void SetGatherType(unit_data? gimmick) =>
        GatherType = gimmick?.UnitType == UnitType_e.Gimmick ? MetaTable.Instance.Get<gimmick_data>(gimmick.Unit_ex_meta_id)?.Type ?? 0 : 0;
}
