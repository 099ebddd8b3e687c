/*
 * Tests what players can see and change about themselves: the introduction in a profile, and the
 * name. Both tests log in two clients, so that what one player changes can be checked through the
 * other's messages. The name test is one long sequence in which the character goes from Anna to
 * Annabel to Annika, so its steps build on each other and can't be reordered. Words and Name build
 * the requests.
 */
using Ardo.Realm.Accounts;
using ardo_define;
using ardo_msg_area;
using ardo_msg_social;
using item_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

public sealed class ProfileTests : WorldHost
{
    const int Badge = 690;

    [Fact]
    public void Somebody_is_seen_from_near_with_his_own_words_but_without_his_purse()
    {
        using TestClient anna = Play("Anna"), bo = Play("Boris");
        // A text of 31 characters is too long. A line break is refused with the same result code,
        // although that text is short.
        foreach (string bad in new[] { new string('x', 31), "a\nb" })
            Assert.Equal(ResultCode_e.PROFILE_INTRODUCE_LENGTH, anna.Refused<sa_zone_update_pc_profile>(Words(bad)));
        anna.Ask<sa_zone_update_pc_profile>(Words(" Asks first. "));

        CharacterInfo2 seen = bo.Ask<sa_zone_other_character_info2>(new cq_zone_other_character_info { Pc_db_id = Find("Anna").Id }).CharacterInfo;
        Assert.Equal(("Anna", "Asks first."), (seen.Name, seen.Profile_introduce));
        // Spaces at both ends are cut off, so a text of one space becomes empty and clears the
        // introduction.
        anna.Ask<sa_zone_update_pc_profile>(Words(" "));
        seen = bo.Ask<sa_zone_other_character_info2>(new cq_zone_other_character_info { Pc_db_id = Find("Anna").Id }).CharacterInfo;
        Assert.Equal("", seen.Profile_introduce);
        Dictionary<Wire.SyncVar, int> values = Variables(seen);
        Assert.DoesNotContain(Wire.SyncVar.PC_GOLD2, values.Keys);
    }

    [Fact]
    public void A_new_name_is_paid_for_once_and_belongs_to_one_only()
    {
        using TestClient anna = Play("Anna"), bo = Play("Boris");
        Game.Data.With(new item_data { Meta_id = Badge, Item_type = ItemType_e.NameChangeTicket, StackCount = 9 });
        Character character = Find("Anna");
        Item badge = null!;
        Game.Do(() =>
        {
            Game.Inventory.Give(character, Badge, 1);
            badge = character.Items.First(item => item.MetaId == Badge);
        });
        // Capitals make no difference when names of different characters are compared, so "boris"
        // collides with Boris.
        Assert.Equal(ResultCode_e.FRONT_DUP_NAME, anna.Refused<sa_change_name>(Name(ChangeNameStepType.check, "boris")));
        // Her own name is only free with other capitals.
        Assert.Equal(ResultCode_e.FRONT_DUP_NAME, anna.Refused<sa_change_name>(Name(ChangeNameStepType.check, "Anna")));
        anna.Ask<sa_change_name>(Name(ChangeNameStepType.check, "ANNA"));
        anna.Ask<sa_change_name>(Name(ChangeNameStepType.check, "Annabel"));
        // Items other than the one for changing names aren't accepted as payment.
        long sword = character.Items.First(item => item.MetaId == RealmHost.Sword).Id;
        Assert.Equal(ResultCode_e.DIAMOND_LACK, anna.Refused<sa_change_name>(Name(ChangeNameStepType.proc, "Annabel", sword)));

        // The friend request has to exist before the renaming, so that there is an entry whose
        // change Boris is told about.
        bo.Ask<sa_add_social>(new cq_add_social { Target_pc_db_id = character.Id });
        Assert.Equal("Annabel", anna.Ask<sa_change_name>(Name(ChangeNameStepType.proc, "Annabel", badge.Id)).Name);
        // Boris has her in the list of his friend requests.
        Assert.Equal("Annabel", bo.Expect<sn_notify_add_social>().Target_name);
        Assert.DoesNotContain(character.Items, item => item.MetaId == Badge);
        Assert.Equal((character, null), (Game.Accounts.FindCharacter("annabel"), Game.Accounts.FindCharacter("Anna")));
        Pass(1);
        // Skips fade-ins until one carries the new name, as units with other names may have been
        // announced before.
        while (bo.Expect<sn_zone_fade_in>().Fade_in_units.TrueForAll(unit => unit.Name != "Annabel")) { }
        Game.Do(() =>
        {
            // The second renaming uses no ticket. The price is taken from the diamonds, so exactly
            // 5 remain.
            character.Diamond = Game.Data.Config.change_character_name_price + 5;
            // The same player's other character, whose waiting time before deletion has passed.
            Game.Accounts.Add(character.Account!, new() { Name = "Annika", MetaId = RealmHost.Warrior, DeleteRequestDate = 1 });
        });
        anna.Ask<sa_change_name>(Name(ChangeNameStepType.check, "Annika"));
        anna.Ask<sa_change_name>(Name(ChangeNameStepType.proc, "Annika"));
        Assert.Equal(5, character.Diamond);
        // The character has to be found by the new name after a restart, so the renaming must have
        // been saved.
        Host.Restart();
        Assert.NotNull(Find("Annika"));
    }

    static cq_zone_update_pc_profile Words(string text) => new() { Pc_profile = new() { Introduce = text } };

    static cq_change_name Name(ChangeNameStepType step, string name, long ticket = 0) =>
        new() { Type = (int)ChangeNameType.PC, Step_type = (int)step, Name = name, Item_db_id = ticket };
}
