using Ardo.Data;
using Ardo.Net;
using Ardo.Rankings;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_define;
using guildwar_meta;
using rank_meta;
using store_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>The colosseum window: types of matches, their opening times and the player's records.</summary>
public sealed class ColosseumUI : UIBaseMenuCommon
{
    public SeasonRankingUI m_seasonRanking = null!;
    public RowPool<guildwar_data> m_Slots = null!;

    /// <summary>The player's records by type of match. They are requested only once.</summary>
    readonly Dictionary<GuildWarType_e, colosseum_record> m_dicRecordInfo = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.Colosseum;

    public override void Initialize()
    {
        base.Initialize();
        On<Message.ColosseumReceiveActiveInfo>(_ => Fill());
        On<Message.ColosseumSelect>(message => RunEntry.RequestEntry(0, message.nZoneMetaId));
        On<Message.DungeonEnterOrMatching>(OnSearchBegun);
        On<Message.ColosseumRecordInfo>(message =>
        {
            m_dicRecordInfo[message.RecordInfo.Colosseum_type] = message.RecordInfo;
            m_Slots.Refresh();
        });
    }

    public colosseum_record? RecordOf(GuildWarType_e kind) => m_dicRecordInfo.GetValueOrDefault(kind);

    /// <summary>Returns whether this is the recommended match: the first match that the player can start now. Practice duels are never recommended.</summary>
    public bool IsBest(guildwar_data row) => m_Slots.Data.FirstOrDefault(ColosseumUI_Slot.CanBegin) == row;

    protected override void OnOpen()
    {
        base.OnOpen();
        NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Colosseum);
    }

    void Fill()
    {
        m_seasonRanking.UpdateInfo(rank_type_e.colosseum, rank_second_type_e.RANK_POINT);
        guildwar_data[] rows = [.. MetaTable.Instance.All<guildwar_data>()
            .Where(row => MetaTable.Instance.Get<zone_data>(row.Zone_meta_id)?.Type == AreaType_e.Colosseum).OrderBy(row => row.Meta_id)];
        m_Slots.Fill(rows);
        foreach (guildwar_data row in rows.Where(row => row.Guild_war_type != GuildWarType_e.Bot_Dualmatch && !m_dicRecordInfo.ContainsKey(row.Guild_war_type)))
            NetworkManager.Instance?.cq_colosseum_record(row.Guild_war_type);
    }

    /// <summary>Closes the window when the search for opponents has begun. The search continues in the background.</summary>
    void OnSearchBegun()
    {
        DataManager.Instance.Access<GrowUpGuide>().SetGrowUpPopupVisible(false);
        SelfClose();
    }

    [Bound]
    void OnClickShop()
    {
        UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.colosseum));
        NetworkManager.Instance?.cq_store_product_list((int)store_category_e.colosseum, false);
    }
}
