using ardo_msg_inventory;
using gimmick_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>The player's seeds and the crops on the farm.</summary>
public sealed class Farm : IData
{
    readonly List<long> m_listSeed = [];
    bool m_bOpenCondition;
    double m_dHarvestFactor;

    public int SeedCount => m_listSeed.Count;

    /// <summary>Whether the farm window opens when the next list of crops arrives.</summary>
    public bool IsOpenCondition => m_bOpenCondition;

    /// <summary>Price of an immediate harvest in diamonds per second of remaining growing time.</summary>
    public double HarvestFactor => m_dHarvestFactor;

    /// <summary>Id of the seed that is being planted; 0 for none.</summary>
    public int FarmSeedMetaId { get; set; }

    /// <summary>The type of gimmick from which the character is gathering; 0 for none.</summary>
    public GimmickType_e GatherType { get; private set; }

    /// <summary>The growing crops, the newest last; null until the server has sent them.</summary>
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

    /// <summary>Sets the gimmick from which the character is gathering; null when it has finished.</summary>
    public void SetGatherType(unit_data? gimmick) =>
        GatherType = gimmick?.UnitType == UnitType_e.Gimmick ? MetaTable.Instance.Get<gimmick_data>(gimmick.Unit_ex_meta_id)?.Type ?? 0 : 0;
}
