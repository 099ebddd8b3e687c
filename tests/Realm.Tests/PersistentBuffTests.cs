/*
 * Checks buffs that outlast the moment they are given: from an item, from a pet and from food. The
 * tests add their own item and buff to the world's data, then compare the messages to the client
 * or the avatar's health after some time has passed. Durations are in milliseconds, while Pass
 * takes seconds.
 */
using Ardo.Realm.Companions;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_buff;
using ardo_msg_inventory;
using buff_meta;
using item_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

public sealed class PersistentBuffTests : WorldHost
{
    const int Tea = 700, Warmth = 9;

    [Fact]
    public void Item_buff_survives_zone_changes_and_can_be_detached()
    {
        GameData data = Host.Settings.Data!;
        data.With(
            new item_data { Meta_id = Tea, Extra_type = Extra_Type_e.Buff_meta_id, Extra_value = Warmth },
            new buff_data { Meta_id = Warmth, Level_data_list = [new() { Duration_time = 6000 }] });
        // Added before Play, so that the new character owns the tea. Three cups are drunk, and the
        // fourth is left for the refusal at the end, which must come from the level.
        data.Find<character_meta.character_data>(RealmHost.Warrior)!.Items.Add(new() { Item_meta_id = Tea, Counts = 4 });
        TestClient anna = Play("Anna", out CharacterInfo2 self);
        using (anna)
        {
            cq_item_use drink = new() { Itemdbid = self.Items.Find(item => item.Item_meta_id == Tea)!.Item_db_id };
            cq_buff_force_detach shake = new() { Buff_meta_id = Warmth };
            anna.Ask<sa_item_use>(drink);
            Assert.Equal(6000, anna.Expect<sn_buff_attach>().Info2.Duration_time);
            Pass(2);
            EnterZone(anna, 0);
            // 6000 less the two seconds that have passed leaves about 4000. A buff that started
            // anew would show 6000.
            Assert.InRange(anna.Expect<sn_buff_attach>().Info2.Duration_time, 3900, 4100);
            Pass(4.5);
            Assert.Equal(Warmth, anna.Expect<sn_buff_detach>().BuffMetaId);
            // The buff has run out, so there is nothing to detach.
            Assert.Equal(ResultCode_e.INVALID_PARAMETER, anna.Refused<sa_buff_force_detach>(shake));

            anna.Ask<sa_item_use>(drink);
            anna.Ask<sa_buff_force_detach>(shake);
            anna.Expect<sn_buff_detach>();

            // The buff that a pet gives can be ended, too.
            Do(avatar => Game.Get<PetBuffs>().Apply(avatar, Warmth));
            anna.Expect<sn_buff_attach>();
            anna.Ask<sa_buff_force_detach>(shake);
            Assert.Equal(Warmth, anna.Expect<sn_buff_detach>().BuffMetaId);

            // The buff ends when the player dies, and needs a minimum level.
            anna.Ask<sa_item_use>(drink);
            Do(avatar => avatar.Hp = 0);
            Pass(0.5);
            anna.Expect<sn_buff_detach>();
            Do(avatar => avatar.Hp = avatar.MaxHp);
            data.Find<item_data>(Tea)!.Use_limit_level = 9;
            Assert.Equal(ResultCode_e.ITEM_USE_LIMIT_LEVEL, anna.Refused<sa_item_use>(drink));
        }
    }

    [Fact]
    public void Food_neither_heals_in_a_duel_nor_is_lost_by_a_defeat_there()
    {
        // Ten minutes, so the buff can't run out during the test.
        Host.Settings.Data!.With(
            new buff_data { Meta_id = Warmth, Level_data_list = [new() { Duration_time = 600_000, Condition_value = 100 }] });
        using TestClient anna = Play("Anna");
        Do(avatar =>
        {
            Game.Buffs.Give(avatar, Warmth);
            (avatar.Side, avatar.Hp) = (TeamId.Duel(1), 1);
        });
        Pass(4);
        // One helping of 100 would lift the health from 1 to above 50.
        Do(avatar => Assert.InRange(avatar.Hp, 1, 50));
        Do(avatar => avatar.Hp = 0);
        Pass(1);
        Do(avatar => (avatar.Side, avatar.Hp) = (0, 1));
        Pass(4);
        // Only a buff that has survived the defeat can heal this much outside the duel.
        Do(avatar => Assert.InRange(avatar.Hp, 100, avatar.MaxHp));
    }

    /// <summary>
    /// Single fails unless exactly one player is there, so this suits only tests with one client.
    /// </summary>
    void Do(Action<Avatar> change) => Game.Do(() => change(Game.Players.Single().Avatar!));
}
