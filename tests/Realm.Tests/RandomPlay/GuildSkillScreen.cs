/*
 * Models the guild's skill page, with m_skills serving both as its content and as the sign that it
 * is open. Open creates an empty dictionary and requests the list, the answers fill it, and Leave
 * or Forget closes the page again. While it is closed, nothing is compared and the deeds on skills
 * have a weight of 0.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define_guild;
using ardo_msg_guild;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The guild's skills, for which the master pays with the guild's gold.</summary>
sealed class GuildSkillScreen(RandomPlayer player) : GuildPage(player)
{
    /// <summary>The shown skills; null while the page is closed.</summary>
    Dictionary<int, guild_buff>? m_skills;

    /// <summary>
    /// A comparison of null with 0 is false, so both a closed and an empty page give a weight of 0,
    /// and the deeds may rely on m_skills. A level-up names the level to reach: for a skill shown
    /// at 2 it asks for 3.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] :
    [
        new(1, Open),
        new(m_skills?.Count > 0 ? 2 : 0, () => new cq_guild_buff_use { Buff_meta_id = Log.Pick(m_skills!.Keys.Order()) }),
        new(m_skills?.Count > 0 ? 2 : 0, () => Log.Pick(m_skills!.Values.OrderBy(skill => skill.Buff_meta_id)) is { } skill
            ? new cq_guild_buff_levelup { Buff_meta_id = skill.Buff_meta_id, Level_index = (short)(skill.Level_index + 1) } : null),
    ];

    public override void Forget() => m_skills = null;

    public override void Leave() => m_skills = null;

    public override void Take(Record message)
    {
        switch (message)
        {
            // Sent even while the page is closed; the answer is then ignored by the next case.
            case sn_guild_event { Type: GuildEvent_e.SKILL } news:
                Player.Send(new cq_guild_buff_list { Guild_db_id = news.Guild_db_id });
                break;
            // The check keeps a late answer from opening a page that was closed in the meantime.
            case sa_guild_buff_list answer when m_skills is not null:
                m_skills = (answer.Buffs ?? []).ToDictionary(skill => skill.Buff_meta_id);
                break;
            // Does nothing while the page is closed, as the assignment is skipped for null.
            case sa_guild_buff_use answer:
                m_skills?[answer.Buff_info.Buff_meta_id] = answer.Buff_info;
                break;
            case sa_guild_buff_levelup answer:
                m_skills?[answer.Buff_info.Buff_meta_id] = answer.Buff_info;
                break;
        }
    }

    /// <summary>
    /// Skills without a level whose time is over are left out on both sides. End times are compared
    /// just as running or not, so a difference between two future times doesn't count.
    /// </summary>
    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar) => m_skills is null ? [] :
    [
        new("guild skills", Fact.Set(m_skills.Values.Where(skill => skill.Level_index > 0 || skill.End_time > Play.Game.Now.Ticks)
                .Select(skill => (skill.Buff_meta_id, skill.Level_index, skill.End_time > Play.Game.Now.Ticks))),
            Fact.Set(Play.Game.Get<GuildRegistry>().Get<GuildBuffState>(guild).Skills.Where(skill => skill.Value.Step > 0 || skill.Value.Ends > Play.Game.Now)
                .Select(skill => (skill.Key, skill.Value.Step, skill.Value.Ends > Play.Game.Now)))),
    ];

    Record Open()
    {
        // Must be empty rather than null before the answer comes, or Take would ignore the list.
        m_skills = [];
        return new cq_guild_buff_list { Guild_db_id = Own.Id };
    }
}
