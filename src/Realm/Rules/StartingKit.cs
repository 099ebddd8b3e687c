using Ardo.Realm.Skills;
using character_meta;
using item_meta;
using skill_meta;

namespace Ardo.Realm.Rules;

/// <summary>The items and skills with which a new character starts, already equipped.</summary>
static class StartingKit
{
    public static void Give(Character character, character_data kind, GameData data, Func<long> nextId)
    {
        Give(character, kind.Items ?? [], data, nextId);
        Teach(character, kind, data);
    }

    /// <summary>
    /// Gives an existing character the things that an update has added to its class: new skills, and a new weapon with the first skills for it.
    /// </summary>
    public static void Renew(Character character, character_data kind, GameData data, Func<long> nextId)
    {
        bool Teaches(IEnumerable<int> skills) => skills.Any(id => data.Find<skill_data>(id)?.Weapon_type == kind.Weapon_type2);
        if (kind.Weapon_type2 != 0 && Teaches(kind.Initial_skills ?? []) && !Teaches(character.Skills.Select(skill => skill.MetaId)))
            Give(character, (kind.Items ?? []).Where(thing => Weapons.KindOf(thing.Item_meta_id, data) == kind.Weapon_type2), data, nextId);
        Teach(character, kind, data);
    }

    static void Give(Character character, IEnumerable<item> things, GameData data, Func<long> nextId)
    {
        foreach (item thing in things)
        {
            if (data.Find<item_data>(thing.Item_meta_id) is not { } row)
                continue;
            Item item = new() { Id = nextId(), MetaId = row.Meta_id, Count = Math.Max((short)1, thing.Counts) };
            character.Items.Add(item);
            if (EquipSlots.FreeFor(row, character.Equips) is { } slot)
                character.Equips[slot] = item.Id;
            if (character.AutoPotion == 0 && row.Equip_type == EquipType_e.PotionRecovery && row.Use_limit_level <= character.Level)
                character.AutoPotion = row.Meta_id;
        }
    }

    static void Teach(Character character, character_data kind, GameData data)
    {
        foreach (int id in kind.Initial_skills ?? [])
        {
            if (!AdvancedJobs.Has(character, id, data) && data.Find<skill_data>(id) is { } row)
                character.Skills.Add(Lay(row, kind, character.Skills));
        }
    }

    // Puts the skill into the first deck. A weapon skill goes into the weapon's column of both roles, a role skill into the column of its role.
    static Skill Lay(skill_data row, character_data kind, List<Skill> others)
    {
        Skill skill = new() { MetaId = row.Meta_id };
        (int first, int last) = SkillSlots.Of(row.SkillType);
        int[] columns = SkillSlots.IsOfRole(row.SkillType)
            ? [(int)(row.Role_type == kind.Role1 ? SKILL_DECK_e.DECK1_ROLE1_ROLE : SKILL_DECK_e.DECK1_ROLE2_ROLE)]
            : row.Weapon_type == kind.Weapon_type2 && kind.Weapon_type2 != 0 ? [(int)SKILL_DECK_e.DECK1_ROLE1_ITEM2, (int)SKILL_DECK_e.DECK1_ROLE2_ITEM2]
            : [(int)SKILL_DECK_e.DECK1_ROLE1_ITEM1, (int)SKILL_DECK_e.DECK1_ROLE2_ITEM1];
        foreach (int column in columns)
            skill.Slots[column] = (sbyte)Enumerable.Range(first, Math.Max(0, last - first + 1))
                .FirstOrDefault(slot => !others.Exists(o => o.Slots[column] == slot));
        return skill;
    }
}
