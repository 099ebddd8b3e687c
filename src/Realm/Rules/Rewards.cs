using Ardo.Realm.Items;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_define;
using characterlevel_meta;
using money_meta;
using reward_meta;

namespace Ardo.Realm.Rules;

/// <summary>Gives rewards: experience with the levels that it brings, currency and items.</summary>
static class Rewards
{
    /// <summary>The currency that each type of reward gives.</summary>
    public static IReadOnlyDictionary<RewardType_e, money_type_e> Money { get; } = new Dictionary<RewardType_e, money_type_e>
    {
        [RewardType_e.gold] = money_type_e.gold,
        [RewardType_e.diamond] = money_type_e.diamond,
        [RewardType_e.auction_diamond] = money_type_e.auction_diamond,
        [RewardType_e.guild_point] = money_type_e.guild_point,
        [RewardType_e.skillpoint_basic] = money_type_e.skillpoint_basic,
        [RewardType_e.skillpoint_attack] = money_type_e.skillpoint_attack,
        [RewardType_e.skillpoint_defense] = money_type_e.skillpoint_defense,
        [RewardType_e.skillpoint_support] = money_type_e.skillpoint_support,
        [RewardType_e.colosseum_point] = money_type_e.colosseum_point,
        [RewardType_e.event_point] = money_type_e.eventpoint,
        [RewardType_e.highmission_point] = money_type_e.highmission_point,
        [RewardType_e.darklair_ticket] = money_type_e.darklair_ticket,
        [RewardType_e.energy] = money_type_e.energy,
        [RewardType_e.golden_ticket] = money_type_e.golden_ticket,
        [RewardType_e.wing_ticket] = money_type_e.wing_ticket,
        [RewardType_e.chair_ticket] = money_type_e.chair_ticket,
        [RewardType_e.powder] = money_type_e.powder,
        [RewardType_e.specialization_point] = money_type_e.specialization_point,
        [RewardType_e.plateslot_optionadd_ticket] = money_type_e.plateslot_optionadd_ticket,
        [RewardType_e.honor_coin] = money_type_e.honor_coin,
    };

    /// <summary>
    /// Rewards everybody who had a share in killing a monster. Each character gets a whole reward, which is rolled separately. This is a transaction of its
    /// own, so that a failure doesn't undo the kill.
    /// </summary>
    public static void GiveForKill(Creature creature, GameServer server)
    {
        if (!SkillSummons.IsSummoned(creature))
            server.Post(() => Pay(creature, creature.Zone, server));
    }

    static void Pay(Creature creature, Zone zone, GameServer server)
    {
        ExperienceSharing company = server.Get<ExperienceSharing>();
        Avatar? striker = zone.Avatars.MaxBy(other => creature.DamageBy.GetValueOrDefault(other.Character.Id));
        foreach (Avatar avatar in company.Earners(creature, zone))
        {
            server.Get<RareItemNotices>().From(GetItemPlace_e.GetItemPlace_Monster, creature.Row.Meta_id, () => Pay(avatar, creature, company, server));
            server.Get<Quests.QuestTracker>().ReportKill(avatar, creature.Row.Meta_id, striker);
        }
    }

    /// <summary>
    /// Rolls a reward and gives it. The experience is increased by the stat <paramref name="learns"/> and the party bonus <paramref name="company"/>.
    /// </summary>
    public static void Give(Avatar avatar, int reward, GameServer server, GetItemPlace_e from = 0, StatType_e learns = StatType_e.QuestExp_Rate,
        double company = 0)
    {
        StatBonuses gained = Stats.BonusesOf(avatar.Character, server.Data);
        foreach (reward_type_value entry in RewardRolls.Roll(reward, avatar.Character, server.Data, server.Random).Where(entry => entry.Value > 0))
        {
            double? bonus = entry.Type switch
            {
                RewardType_e.exp => gained.FactorOf(learns) + company,
                RewardType_e.gold => gained.FactorOf(StatType_e.GainGold_Rate),
                _ => null,
            };
            long value = bonus is { } factor ? WeightedChoice.RoundRandomly(entry.Value * factor, server.Random) : entry.Value;
            Give(avatar, entry.Type, value, Math.Max(1, entry.Count), server, from);
        }
        TellExperience(avatar);
    }

    /// <summary>Gives rewards that have been rolled already, without stat bonuses.</summary>
    public static void Give(Avatar avatar, IEnumerable<AssetReward> rewards, GameServer server, GetItemPlace_e from = 0)
    {
        foreach ((RewardType_e type, int value) in rewards)
            Give(avatar, type, value, 1, server, from);
        TellExperience(avatar);
    }

    /// <summary>Gives one part of a reward. The value is an amount, or the row ID of an item, a title or the like.</summary>
    static void Give(Avatar avatar, RewardType_e type, long value, int count, GameServer server, GetItemPlace_e from)
    {
        if (type == RewardType_e.exp)
            Learn(avatar, value, server.Data);
        else if (type == RewardType_e.item_meta_id)
            server.Inventory.Give(avatar.Character, (int)value, count, from);
        else if (type == RewardType_e.reward_meta_id)
            Give(avatar, (int)value, server, from);
        else if (server.RewardHandlers.TryGetValue(type, out Action<Character, int, int>? give))
            give(avatar.Character, (int)value, count);
        else if (Money.TryGetValue(type, out money_type_e money))
            server.Wallet.Earn(avatar.Character, money, value);
        else
            GameServer.Log($"a reward has the type {type}, which nothing gives");
    }

    /// <summary>Sets the character's level. Its experience is set to the start of that level.</summary>
    internal static void RaiseToLevel(Avatar avatar, int level, GameData data)
    {
        Character character = avatar.Character;
        character.Level = Math.Clamp(level, 1, data.Config.characterlevel_max);
        character.Exp = data.Find<characterlevel_data>(character.Level - 1)?.MaxExp ?? 0;
        avatar.Variables[SyncVar.UNIT_LEVEL] = character.Level;
        Stats.Recalculate(avatar, data);
        avatar.Hp = avatar.IsDead ? 0 : avatar.MaxHp;
        TellExperience(avatar);
    }

    static void Pay(Avatar avatar, Creature creature, ExperienceSharing company, GameServer server)
    {
        Give(avatar, creature.Row.Reward_meta_id, server, GetItemPlace_e.GetItemPlace_Monster, StatType_e.FieldExp_Rate, company.PartyBonusOf(avatar));
        // The character who has summoned the monster has paid for it, and gets an additional reward.
        if (creature.SummonerId == avatar.Character.Id && creature.Row.Summon_reward_meta_id != 0)
            Give(avatar, creature.Row.Summon_reward_meta_id, server, GetItemPlace_e.GetItemPlace_Monster);
    }

    static void TellExperience(Avatar avatar)
    {
        avatar.Set64(SyncVar.PC_EXP1, avatar.Character.Exp);
        Stats.Tell(avatar, SyncVar.PC_EXP1, SyncVar.PC_EXP2, SyncVar.PC_TRANSCEND_EXP, SyncVar.UNIT_LEVEL);
    }

    static void Learn(Avatar avatar, long value, GameData data)
    {
        Character character = avatar.Character;
        Smelting.TranscendCapsules.AddExperience(avatar, value, data);
        character.Exp += value;
        // MaxExp is the total experience at which the level ends.
        while (character.Level < data.Config.characterlevel_max && data.Find<characterlevel_data>(character.Level) is { MaxExp: > 0 } row
            && character.Exp >= row.MaxExp)
        {
            character.Level++;
            avatar.Variables[SyncVar.UNIT_LEVEL] = character.Level;
            Stats.Recalculate(avatar, data);
            // A new level doesn't revive a dead character.
            avatar.Hp = avatar.IsDead ? 0 : avatar.MaxHp;
        }
    }
}
