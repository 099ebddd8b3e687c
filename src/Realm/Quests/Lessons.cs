/*
 * Shows a character one tutorial at a time and remembers which ones the client has reported as
 * finished. Look, run from the server's tick, picks a lesson from m_all, stores it in the
 * character's Learned.Now and sends it to the client. The handler for cn_guide_input later moves
 * that step from Now to Steps, which frees the character for the next lesson. A separate handler
 * ends guide quests through QuestBook.
 */
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_quest;
using result_code;
using skill_meta;

namespace Ardo.Realm.Quests;

/// <summary>Teaches each control when it is first of use, and none twice; and lets guides through windows end.</summary>
public sealed class Lessons(GameServer server) : IFeature
{
    private static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    // The name of the control, and when it is first of use.
    private readonly (string Step, Func<Avatar, QuestLog, bool> IsOfUse)[] m_all =
    [
        ("fishing", (avatar, _) => Fishing.Anglers.IsByWater(avatar)),
        ("potion", (avatar, _) => avatar is { IsDead: false, Character.AutoPotion: not 0 } && avatar.Hp * 2 < avatar.MaxHp),
        ("swap", (avatar, _) => HasSkillsAtHand(avatar) && Weapons.HasSecond(avatar.Character)),
        ("tutorial07", (avatar, log) => HasSkillsAtHand(avatar) && log.Done.ContainsKey(1004) && HasGreatSkill(avatar, server.Data)),
        ("ride", (avatar, log) => log.Done.ContainsKey(1011) && avatar.Zone.Row.Vehicle),
    ];

    /// <summary>
    /// Starts at the earliest possible time, so the first tick already looks.
    /// </summary>
    private DateTime m_nextLook;

    public void Register(Handlers handlers)
    {
        server.Ticked += Look;
        server.LeftWorld += player =>
        {
            // Look passes over characters whose Now is set, so a lesson left open here would block
            // all later ones. As it isn't added to Steps, it can be shown again.
            if (player.Avatar is { } avatar)
                avatar.Character.Of<Learned>().Now = null;
        };
        handlers.On<cn_guide_input>(Stage.World, Id_e.cn_guide_input, (player, message) =>
        {
            if (player.Avatar is not { } avatar)
                return;
            if (message.Skip_guide)
                server.Get<Tale>().Skip(avatar);
            else if (!message.Cutscene3_end && avatar.Character.Of<Learned>() is { Now: { } step } learned)
            {
                // A step counts as learned only here, on the client's report, not when it is sent.
                learned.Steps.Add(step);
                learned.Now = null;
            }
        });
        handlers.On<cq_complete_guide_quest>(Stage.World, Id_e.cq_complete_guide_quest, (player, request) =>
        {
            if (player.Avatar is { } avatar && server.Get<QuestBook>().EndGuide(avatar, request.Quest_meta_id))
                player.Send(Id_e.sa_complete_guide_quest, new sa_complete_guide_quest { Quest_meta_id = request.Quest_meta_id });
            else
                player.Refuse(Id_e.sa_complete_guide_quest, ResultCode_e.QUEST_IS_NOT_PROCEEDING);
        });
    }

    /// <summary>The great skill comes with a level, not with the quest that praises it.</summary>
    private static bool HasGreatSkill(Avatar avatar, GameData data) => avatar.Character.Skills.Exists(skill =>
        data.Find<skill_data>(skill.MetaId) is { SkillType: SkillType_e.Special } row && row.LevelLimit <= avatar.Character.Level);

    /// <summary>In town the screen shows no skills.</summary>
    private static bool HasSkillsAtHand(Avatar avatar) => avatar.Zone.Row.Type != AreaType_e.Town;

    /// <summary>
    /// Order in m_all decides: at 49 of 100 HP with AutoPotion on, a character by water gets
    /// "fishing" first, and "potion" only at a look after that was reported.
    /// </summary>
    private void Look()
    {
        if (server.Now < m_nextLook)
            return;
        m_nextLook = server.Now + s_look;
        // Loops over a copy, so that a change to the player list meanwhile can't break the loop.
        foreach (Player player in server.Players.ToArray())
        {
            // In the tale somebody else teaches.
            if (player.Avatar is not { IsReady: true, Zone.Row.Prologue: false } avatar || avatar.Character.Of<Learned>() is not { Now: null } learned || learned.Steps.Count == m_all.Length)
                continue;
            QuestLog log = avatar.Character.Of<QuestLog>();
            // If no lesson fits, FirstOrDefault returns a default tuple, whose Step is null.
            if (m_all.FirstOrDefault(lesson => !learned.Steps.Contains(lesson.Step) && lesson.IsOfUse(avatar, log)).Step is not { } step)
                continue;
            learned.Now = step;
            player.Send(Id_e.sn_guide, new sn_guide { Tutorial_guide = step });
        }
    }
}
