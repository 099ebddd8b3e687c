using Ardo.Realm.Quests;
using Ardo.Wire;
using ardo_msg_skill;
using buff_meta;
using skill_meta;
using soul_meta;

namespace Ardo.Realm.Skills;

/// <summary>
/// Soul skills. The equipped soul gives buffs while the fighting spirit is active. In addition, all souls give small permanent bonuses. Raising a soul may
/// fail.
/// </summary>
public sealed class Souls(GameServer server) : IFeature
{
    const int Whole = 10_000;

    GameData Data => server.Data;

    public void Register(RequestHandlers handlers) => server.Ticked += ApplySoulBuffs;

    /// <summary>Returns the souls that the character has, with their levels. A character gets a soul by starting the soul's quest.</summary>
    internal static IEnumerable<(skill_data Skill, int Level)> Of(Character character, GameData data) =>
        from soul in data.Rows<soul_data>().Values
        where QuestLog.HasDone(character, soul.Quest_meta_id) || character.Get<QuestLog>().Find(soul.Quest_meta_id) is not null
        let skill = data.Find<skill_data>(soul.Skill_meta_id)
        where skill is not null
        select (skill, (int)(character.Skills.Find(s => s.MetaId == skill.Meta_id)?.Level ?? 1));

    /// <summary>Adds the soul's permanent bonus to the character's stats if the quest gives a soul.</summary>
    internal void OnQuestStarted(Avatar avatar, int quest)
    {
        if (Data.Rows<soul_data>().Values.Any(soul => soul.Quest_meta_id == quest))
            Stats.Update(avatar, Data);
    }

    /// <summary>Tries to raise a soul by one level. A failed attempt costs as much as a successful one.</summary>
    internal void Raise(Player player, cq_skill_levelup request)
    {
        Character character = player.Session!.Character!;
        (skill_data? row, int level) = Of(character, Data).FirstOrDefault(soul => soul.Skill.Meta_id == request.SkillMetaId);
        if (row is null || request.TargetLevel != level + 1 || request.TargetLevel > row.SkillLevels?.Count)
        {
            player.Refuse<sa_skill_levelup>(ResultCode_e.SKILL_LEVELUP_INTERNAL);
            return;
        }
        SkillLevelDamage step = row.SkillLevels![level - 1];
        if (!server.Wallet.Pay(character, PriceOf(step.RequireType1, step.RequireValue1, step.RequireCount1),
            PriceOf(step.RequireType2, step.RequireValue2, step.RequireCount2)))
        {
            player.Refuse<sa_skill_levelup>(ResultCode_e.SKILL_LEVELUP_ITEM);
            return;
        }
        if (server.Random.Next(Whole) < step.Levelup_rate)
        {
            if (character.Skills.Find(s => s.MetaId == row.Meta_id) is not { } skill)
                character.Skills.Add(skill = new() { MetaId = row.Meta_id });
            skill.Level = (short)++level;
            if (player.Avatar is { } avatar)
                server.ReportDeed(avatar, QuestCategory_e.EnchantSoul, row.Meta_id, 1);
        }
        player.Send(new sa_skill_levelup { SkillMetaId = row.Meta_id, ResultSkillLevel = (short)level });
        Renew(player);
    }

    internal void Wear(Player player, SkillEquipSlotInfo wish)
    {
        Character character = player.Session!.Character!;
        if (!Of(character, Data).Any(soul => soul.Skill.Meta_id == wish.Skill_meta_id))
        {
            player.Refuse<sa_skill_equip>(ResultCode_e.SKILL_EQUIP_SKILL_META_ID);
            return;
        }
        character.Get<SkillState>().Soul = wish.Skill_meta_id;
        SkillRequests.Show(player, (SyncVar.PC_EQUIP_SOULSKILL_META_ID, wish.Skill_meta_id));
        player.Send(new sa_skill_equip { Skill_equip_slot_info_1 = wish });
        Renew(player);
    }

    static Price PriceOf(RequireType_e kind, int value, int count) =>
        kind == RequireType_e.ItemMetaId ? Price.Of(value, count) : Price.Gold(kind == RequireType_e.GOLD ? value : 0);

    /// <summary>Applies the buffs of the equipped soul while the fighting spirit is active.</summary>
    void ApplySoulBuffs()
    {
        foreach (Avatar avatar in server.Avatars)
        {
            bool burns = avatar is { IsDead: false, Spirit.Status: FightingSpiritStatusType_e.FightingSpiritStatus_Ing };
            skill_data? soul = burns ? Data.Find<skill_data>(avatar.Character.Get<SkillState>().Soul) : null;
            // This also ends the buffs of a soul that isn't equipped any more.
            foreach (Buff spent in avatar.Buffs.Where(buff => buff.Skill?.SkillType == SkillType_e.Soul && buff.Skill != soul))
                spent.End = server.Now;
            foreach (int gift in (soul?.Passive_buff_infos ?? []).Select(info => info.Passive_buff_meta_id)
                .Where(id => Data.Find<buff_data>(id)?.Check_spirit == true && !avatar.Buffs.Exists(buff => buff.Row.Meta_id == id)))
                server.Get<SkillBuffs>().Attach(avatar, avatar, gift, soul);
        }
    }

    void Renew(Player player)
    {
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, Data);
    }
}
