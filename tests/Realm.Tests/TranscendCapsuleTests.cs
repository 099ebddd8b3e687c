/*
 * Follows one character through the making and use of transcendence capsules, with an upgrade
 * attempt in between. The test is one long sequence: stored experience, bag size and failure count
 * are set on the server through Game.Do, and each refusal must leave them unchanged for the next
 * step. World supplies the capsule, the blade and the price of 500 experience on which the sums
 * rest.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.Smelting;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_inventory;
using contentsmilestone_meta;
using item_meta;
using result_code;
using transcend_meta;
using transcendadd_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Transcendence capsules: experience is stored in capsules, which reduce the risk of later upgrades.</summary>
public sealed class TranscendCapsuleTests() : WorldHost(World())
{
    const int Jar = 605, Blade = 606;

    Character Anna => Game.Accounts.FindCharacter("Anna")!;

    [Fact]
    public void Transcend_capsule_takes_experience_and_replaces_a_failure()
    {
        using TestClient anna = Play("Anna");
        Assert.Equal(ResultCode_e.TRANSCEND_NOT_ENOUGH_MONEY, Refused(anna, 1));
        // Gives 75 % of the first level's experience. That is enough for one capsule, which needs 50 %, but not for two.
        Game.Do(() => Rewards.Give(Game.PlayerOf(Anna)!.Avatar!, [new AssetReward(RewardType_e.exp, 75)], Game));
        foreach (int count in (int[])[0, -1])
            Assert.Equal(ResultCode_e.INVALID_PARAMETER, Refused(anna, count));
        // The largest count guards against overflow: 500 times int.MaxValue wraps to -500 in 32
        // bits, which any amount of experience would seem to cover.
        foreach (int count in (int[])[2, int.MaxValue])
            Assert.Equal(ResultCode_e.TRANSCEND_NOT_ENOUGH_MONEY, Refused(anna, count));
        // Worn items don't take up the bag, so this size fits exactly what is in it and leaves no
        // free place.
        Game.Do(() => Anna.BagSize = Anna.Items.Count - Anna.Equips.Count);
        Assert.Equal(ResultCode_e.ITEM_FULL, Refused(anna, 1));
        Game.Do(() => Anna.BagSize = 80);
        anna.Ask<sa_transcend_capsule_make>(new cq_transcend_capsule_make { Capsule_make_count = 1 });
        // 750 experience less 500 for the capsule leaves 250, which also shows that the refusals
        // before cost nothing.
        Assert.Equal((1, 250), (Inventory.CountOf(Anna, Jar), Anna.Get<TranscendExperience>().Amount));
        Assert.Equal(ResultCode_e.TRANSCEND_NOT_ENOUGH_MONEY, Refused(anna, 1));

        // An attempt costs as much experience as a capsule.
        Game.Do(() => Game.Inventory.Give(Anna, Blade, 1));
        cq_item_transcend attempt = new() { Target_item_dbid = Anna.Items.Single(item => item.MetaId == Blade).Id };
        Assert.Equal(ResultCode_e.TRANSCEND_NOT_ENOUGH_XP, anna.Refused<sa_item_transcend>(attempt));
        // 600 covers one attempt at 500, and the 100 left over shows the exact price.
        Game.Do(() => Anna.Get<TranscendExperience>().Amount = 600);
        Assert.Equal(1, anna.Ask<sa_item_transcend>(attempt).Result_item.Transcend);
        Assert.Equal(100, Anna.Get<TranscendExperience>().Amount);

        Item jar = Anna.Items.Find(item => item.MetaId == Jar)!;
        // The highest transcendadd row is 3, so a capsule can't raise the count further. The
        // refusal must not use up the jar, because the same one is used below.
        Game.Do(() => Anna.Get<TranscendFailures>().Failures = 3);
        Assert.Equal(ResultCode_e.TRANSCEND_ALREADY_MAX, anna.Refused<sa_item_use>(new cq_item_use { Itemdbid = jar.Id }));
        Game.Do(() => Anna.Get<TranscendFailures>().Failures = 2);
        anna.Ask<sa_item_use>(new cq_item_use { Itemdbid = jar.Id });
        // The capsule counts as one more failure, from 2 to 3, and is consumed.
        Assert.Equal((3, 0), (Anna.Get<TranscendFailures>().Failures, Inventory.CountOf(Anna, Jar)));
    }

    static ResultCode_e Refused(TestClient client, int count) =>
        client.Refused<sa_transcend_capsule_make>(new cq_transcend_capsule_make { Capsule_make_count = count });

    static GameData World()
    {
        GameData data = RealmHost.World();
        data.With(
            new contentsmilestone_data { Meta_id = 1, Ui_type = DisplayUIType_e.Smelting_Transcend, Open_value = 1 },
            new item_data { Meta_id = Jar, Item_type = ItemType_e.ExpCapSule, StackCount = 99 },
            new item_data { Meta_id = Blade, Item_type = ItemType_e.EquipNormal });
        data.With(new transcend_data { Meta_id = 1, Probability = 100 });
        // Rows 0 to 3, one for each number of failures; the last one sets the limit that the test
        // runs into.
        data.With(Enumerable.Range(0, 4).Select(i => new transcendadd_data { Meta_id = i, Add_probability = i }));
        // The whole transcend section is replaced, so settings not named here fall back to their
        // defaults.
        return new(data)
        {
            Config = data.Config with { transcend = new() { transcendequip_equip_exp_item_meta_id = Jar, transcendequip_equip_exp_item_need_exp = 500 } },
        };
    }
}
