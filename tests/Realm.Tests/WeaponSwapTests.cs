/*
 * Tests that a character carries two weapons, that a swap is shown to others and survives a new
 * entry into the zone, and that a skill works only with its weapon in hand. The axe, its skill and
 * the warrior's second weapon type come from AddSecondWeapon. One test calls it before the
 * character is created and the other afterwards, which covers new and existing characters.
 */
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using ardo_msg_skill;
using item_meta;
using skill_meta;
using weapon_meta;
using Xunit;

namespace Ardo.Tests;

public sealed class WeaponSwapTests : WorldHost
{
    const int Axe = 610, Chop = 910;

    GameData Data => Host.Settings.Data!;

    [Fact]
    public void Others_see_a_swap_it_is_kept_and_skills_need_their_weapon()
    {
        AddSecondWeapon();
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using TestClient bert = Play("Bert");
        using (anna)
        {
            Pass(0.5);
            Assert.Equal([RealmHost.Sword, Axe], Held(self));
            // The sword is still in hand, so Bert must not see this shot. The same shot after the
            // swap reaches him.
            anna.Tell(new cn_skill_shot { Skill_meta_id = Chop });
            anna.Tell(new cn_item_swapmainweapon());
            Assert.False(bert.Has(Id_e.sn_skill_shot));

            anna.Tell(new cn_skill_shot { Skill_meta_id = Chop });
            sn_item_swapmainweapon seen = bert.Expect<sn_item_swapmainweapon>();
            Assert.Equal((Variables(self)[SyncVar.UNIT_INSTANT_ID], Axe), (seen.Logicunit_instant_id, seen.Equip_weapon));
            Assert.Equal(Chop, bert.Expect<sn_skill_shot>().Skill_meta_id);
            Assert.Equal([Axe, RealmHost.Sword], Held(EnterZone(anna, 0).Self));
        }
    }

    [Fact]
    public void An_older_character_gets_the_second_weapon_once()
    {
        using TestClient anna = Play("Anna");
        AddSecondWeapon();
        Assert.Equal([RealmHost.Sword, Axe], Held(EnterZone(anna, 0).Self));
        // A further entry must not add another axe.
        Assert.Single(EnterZone(anna, 0).Self.Items, item => item.Item_meta_id == Axe);
    }

    /// <summary>
    /// Lists the weapons of slots 1 and 2, the one in hand first. It throws if a slot refers to an
    /// item that the character doesn't have.
    /// </summary>
    static IEnumerable<int> Held(CharacterInfo2 self) =>
        new[] { 1, 2 }.Select(slot => self.Items.Find(item => item.Item_db_id == self.Equipinfo2.Item_db_ids[slot])!.Item_meta_id);

    void AddSecondWeapon()
    {
        // The item finds its weapon through Extra_value, while the skill and the warrior's second
        // slot refer to the type Ax. The three have to agree.
        Data.With(
            new weapon_data { Meta_id = 2, Weapon_type = WeaponType_e.Ax },
            new item_data { Meta_id = Axe, Equip_type = EquipType_e.Weapon, Extra_value = 2 },
            new skill_data { Meta_id = Chop, SkillType = SkillType_e.Normal, Weapon_type = WeaponType_e.Ax });
        character_meta.character_data warrior = Data.Find<character_meta.character_data>(RealmHost.Warrior)!;
        warrior.Weapon_type2 = WeaponType_e.Ax;
        warrior.Items.Add(new() { Item_meta_id = Axe, Counts = 1 });
        warrior.Initial_skills.Add(Chop);
    }
}
