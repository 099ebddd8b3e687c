using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild skills, which cost guild gold and help all members.</summary>
public sealed class GuildSkillUI : GuildBase
{
    public RowPool<GuildSkillItem.BuffItem> m_reuseGrid = null!;

    List<guild_buff> m_listGuildBuffs = [];

    public override DisplayUIType_e Assets => DisplayUIType_e.Guild_Buff;

    public override void Refresh() => m_reuseGrid.Fill(GuildSkillItem.BuffItem.All(m_listGuildBuffs));

    protected override void Open()
    {
        On<Message.GuildBuffList>(message =>
        {
            m_listGuildBuffs = [.. message.listBuffInfos];
            Refresh();
        });
        On<Message.GuildBuffUpdate>(message =>
        {
            m_listGuildBuffs.RemoveAll(buff => buff.Buff_meta_id == message.buffInfo.Buff_meta_id);
            m_listGuildBuffs.Add(message.buffInfo);
            Refresh();
        });
        Repeat(1, m_reuseGrid.Refresh);
        NetworkManager.Instance?.cq_guild_buff_list(Guilds.PCGuildDbId);
    }
}
