using Ardo.Wire;
using abilitygroup_meta;
using character_meta;
using characterlevel_meta;
using unit_meta;

namespace Ardo.Realm.Rules;

/// <summary>Calculates a character's stats from its class, its level and all stat bonuses.</summary>
static class Stats
{
    static readonly IStatBonus[] s_sources = [.. TypeDiscovery.CreateAll<IStatBonus>()];

    /// <summary>Stats that the client needs for its own calculations, and the variables in which it receives them.</summary>
    static readonly Dictionary<StatType_e, SyncVar> s_shares = new()
    {
        [StatType_e.SkillCoolDown_Rate] = SyncVar.UNIT_SKILLCOOLDOWN_RATE, [StatType_e.SpiritGainUp_Rate] = SyncVar.UNIT_SPIRITGAINUP_RATE,
        [StatType_e.DefenseSpiritGainUp_Rate] = SyncVar.UNIT_DEFENSESPIRITGAINUP_RATE, [StatType_e.MaxEnergyAdd] = SyncVar.PC_MAX_ENERGY_ADD,
        [StatType_e.MeleeDamageDown_Base] = SyncVar.UNIT_MELEE_DAMAGEDOWN, [StatType_e.Stun_Resist_Base] = SyncVar.UNIT_STUN_RESIST,
        [StatType_e.Silence_Resist_Base] = SyncVar.UNIT_SILENCE_RESIST,
        [StatType_e.Craft_Equip_Time_Reduce_Rate] = SyncVar.UNIT_CRAFT_EQUIP_TIME_REDUCE_RATE,
        [StatType_e.Craft_Accessory_Time_Reduce_Rate] = SyncVar.UNIT_CRAFT_ACCESSORY_TIME_REDUCE_RATE,
        [StatType_e.Craft_Potion_Time_Reduce_Rate] = SyncVar.UNIT_CRAFT_POTION_TIME_REDUCE_RATE,
        [StatType_e.Craft_Food_Time_Reduce_Rate] = SyncVar.UNIT_CRAFT_FOOD_TIME_REDUCE_RATE,
        [StatType_e.Craft_Skillplate_Time_Reduce_Rate] = SyncVar.UNIT_CRAFT_SKILLPLATE_TIME_REDUCE_RATE,
    };

    /// <summary>Returns the sum of all bonuses besides class and level.</summary>
    public static StatBonuses BonusesOf(Character character, GameData data)
    {
        StatBonuses statBonuses = new(data);
        foreach (IStatBonus source in s_sources)
            source.AddTo(statBonuses, character, data);
        return statBonuses;
    }

    /// <summary>Returns the character's combat stats. Critical damage is in hundredths of a percent here, while the tables have it in whole percents.</summary>
    public static abilitygroup_data Of(Character character, GameData data)
    {
        (abilitygroup_data own, StatBonuses gained) = (OfClass(character, data), BonusesOf(character, data));
        return new()
        {
            Meta_id = own.Meta_id, Level = own.Level,
            Attackpower = gained.ApplyTo(own.Attackpower, StatType_e.AttackPower_Base, StatType_e.AttackPower_BaseRate, StatType_e.AttackPower_Total,
                StatType_e.AttackPower_TotalRate),
            Defense = gained.ApplyTo(own.Defense, StatType_e.Defense_Base, StatType_e.Defense_BaseRate, StatType_e.Defense_Total, StatType_e.Defense_TotalRate),
            Maxhp = Math.Max(1, gained.ApplyTo(own.Maxhp, StatType_e.MaxHp_Base, StatType_e.MaxHp_BaseRate, StatType_e.MaxHp_Total,
                StatType_e.MaxHp_TotalRate)),
            Critical = gained.ApplyTo(own.Critical, StatType_e.Critical_Base, StatType_e.Critical_BaseRate, StatType_e.Critical_Total,
                StatType_e.Critical_TotalRate),
            Critical_damage = gained.ApplyTo(own.Critical_damage * 100, StatType_e.CriticalDamage_Base, StatType_e.CriticalDamage_BaseRate,
                StatType_e.CriticalDamage_Total, StatType_e.CriticalDamage_TotalRate),
            Critical_resist = gained.ApplyTo(own.Critical_resist, StatType_e.Critical_Resistance_Base, StatType_e.Critical_Resistance_BaseRate,
                StatType_e.Critical_Resistance_Total, StatType_e.Critical_Resistance_TotalRate),
            Penetration = gained.ApplyTo(own.Penetration, StatType_e.Penetration_Base, StatType_e.Penetration_BaseRate, StatType_e.Penetration_Total,
                StatType_e.Penetration_TotalRate),
            Hpregen = gained.ApplyTo(own.Hpregen, StatType_e.HPRegen_Base, StatType_e.HPRegen_BaseRate),
        };
    }

    /// <summary>Returns the combat power, which expresses a character's strength in one number.</summary>
    public static int Power(Character character, GameData data)
    {
        abilitygroup_data own = OfClass(character, data);
        return own.Attackpower + (own.Defense / 4) + (own.Maxhp / 10) + (own.Critical / 20) + BonusesOf(character, data).Power;
    }

    public static int MaxHp(Character character, GameData data) => Of(character, data).Maxhp;

    /// <summary>Recalculates the avatar's stats without notifying any client. This is enough as long as no client shows the avatar.</summary>
    public static void Recalculate(Avatar avatar, GameData data)
    {
        abilitygroup_data strength = avatar.CombatStats = avatar.EqualizedStats is { } fair ? OfTable(fair) : Of(avatar.Character, data);
        avatar.MaxHp = strength.Maxhp;
        avatar.Hp = Math.Min(avatar.Hp, avatar.MaxHp);
        foreach ((SyncVar variable, int value) in Shown(strength))
            avatar.Variables[variable] = value;
        // If the character has equalised stats, its own bonuses don't count.
        avatar.Bonuses = avatar.EqualizedStats is null ? BonusesOf(avatar.Character, data) : new(data);
        foreach ((StatType_e share, SyncVar variable) in s_shares)
            avatar.Variables[variable] = (int)avatar.Bonuses[share];
        avatar.SpeedFactor = SkillBuffs.SpeedFactorOf(avatar);
        avatar.Variables[SyncVar.PC_COMBAT_POWER] = Power(avatar.Character, data);
    }

    /// <summary>Recalculates the avatar's stats, and sends them to everybody who sees it.</summary>
    public static void Update(Avatar avatar, GameData data)
    {
        double pace = avatar.SpeedFactor;
        Recalculate(avatar, data);
        Tell(avatar);
        SkillBuffs.TellSpeed(avatar, pace);
    }

    /// <summary>Sends the avatar's current stats, together with the variables in <paramref name="others"/>.</summary>
    public static void Tell(Avatar avatar, params IEnumerable<SyncVar> others) => avatar.Zone.SetVariables(avatar,
        [.. Shown(avatar.CombatStats), .. others.Concat(s_shares.Values).Concat([SyncVar.UNIT_MAXHP, SyncVar.UNIT_HP, SyncVar.PC_COMBAT_POWER])
            .Select(variable => (variable, avatar.Variables[variable]))]);

    static abilitygroup_data OfClass(Character character, GameData data)
    {
        int? group = data.Find<characterlevel_data>(character.Level)?.Abilities?.Find(a => a.Character_meta_id == character.MetaId)?.Abilitygroup_meta_id
            ?? data.Find<unit_data>(data.Find<character_data>(character.MetaId)?.Unit_meta_id ?? 0)?.Abilitygroup_meta_id;
        // Without a row in the tables, the record's default values are used.
        return data.Find<abilitygroup_data>(group ?? 0) ?? new();
    }

    static abilitygroup_data OfTable(abilitygroup_data row)
    {
        abilitygroup_data own = Records.Read(row.ToBytes(), new abilitygroup_data());
        own.Critical_damage *= 100;
        return own;
    }

    static (SyncVar Variable, int Value)[] Shown(abilitygroup_data strength) =>
    [
        (SyncVar.UNIT_ATTACKPOWER, strength.Attackpower), (SyncVar.UNIT_DEFENSE, strength.Defense), (SyncVar.UNIT_PENETRATION, strength.Penetration),
        (SyncVar.UNIT_CRITICAL, strength.Critical), (SyncVar.UNIT_CRITICAL_DAMAGE, 10_000 + strength.Critical_damage),
        (SyncVar.UNIT_CRITICAL_RESISTANCE, strength.Critical_resist),
    ];
}
