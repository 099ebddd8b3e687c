/*
 * Gives the character random buffs, ends some early, and checks that the buffs its client was told
 * about match those the game holds. Deeds puts buffs on directly through the game but ends them
 * with a client request. Take keeps m_buffs in step with the attach and detach notices for the
 * player's own unit, and Compare sets it against the three places where the game stores buffs.
 * Enter empties m_buffs, so notices count only from then on.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_buff;
using action_meta;
using item_meta;
using skill_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The character's own buffs, which the player can end early.</summary>
sealed class BuffScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Buff meta id to the game time at which it ends. A repeated attach overwrites the end.
    /// </summary>
    readonly Dictionary<int, DateTime> m_buffs = [];

    public override IEnumerable<Deed> Deeds =>
    [
        new(2, () => Do("gets a buff of an item", avatar => Play.Game.Buffs.Give(avatar, Log.Pick(BuffsOfItems)))),
        new(2, () => Do("gets a buff of a skill", GiveBuffOfSkill)),
        new(m_buffs.Count > 0 ? 3 : 0, () => new cq_buff_force_detach { Buff_meta_id = Log.Pick(m_buffs.Keys.Order()) }),
    ];

    IEnumerable<int> BuffsOfItems => Play.Game.Data.Rows<item_data>().Values.Select(PotionRules.BuffOf).Where(buff => buff != 0).Distinct().Order();

    public override void Enter(CharacterInfo2 self) => m_buffs.Clear();

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_buff_attach { Info2: { } buff } notice when notice.UnitInstantId == Player.Unit:
                // The notice carries a duration, so the end is counted from the game clock: 5000
                // received at 12:00:00 gives 12:00:05.
                m_buffs[buff.Buff_meta_id] = Play.Game.Now.AddMilliseconds(buff.Duration_time);
                break;
            case sn_buff_detach notice when notice.UnitInstantId == Player.Unit:
                m_buffs.Remove(notice.BuffMetaId);
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        PetBuffState mood = character.Get<PetBuffState>();
        IEnumerable<(int Id, DateTime End)> all =
        [
            .. character.Get<PersistentBuffs.PersistentBuffState>().All.Select(buff => (buff.Key, buff.Value.End)),
            .. avatar.Buffs.Select(buff => (buff.Row.Meta_id, buff.End)), (mood.Buff, mood.End),
        ];
        // One reading of the clock serves both sides, so a buff that is just running out cannot
        // count on one side and not on the other. Ended buffs drop out even if no detach has come.
        DateTime now = Play.Game.Now;
        return
        [
            new("buffs", Fact.Set(m_buffs.Where(buff => buff.Value > now).Select(buff => buff.Key)),
                Fact.Set(all.Where(buff => buff.End > now && buff.Id != 0).Select(buff => buff.Id).Distinct())),
        ];
    }

    /// <summary>Gives the character any buff that one of its skills can give.</summary>
    void GiveBuffOfSkill(Avatar avatar)
    {
        skill_data? skill = Log.Pick(avatar.Character.Skills.Select(known => Play.Game.Data.Find<skill_data>(known.MetaId)).OfType<skill_data>()
            .Where(row => BuffsOf(row, avatar).Any()));
        if (skill is not null)
            Play.Game.Get<SkillBuffs>().Attach(avatar, avatar, Log.Pick(BuffsOf(skill, avatar)), skill);
    }

    /// <summary>
    /// A skill leads to its buffs through the action in Shot_start; a missing action yields none.
    /// </summary>
    IEnumerable<int> BuffsOf(skill_data skill, Avatar avatar) => (Play.Game.Data.Find<action_data>(skill.Shot_start)?.Events ?? [])
        .Where(row => row.Target_type is TargetType_e.Self or TargetType_e.Ally or TargetType_e.With).SelectMany(row => SkillBuffs.GiftsOf(row, avatar));
}
