/*
 * Checks small data models of the client, such as party, auction, ranking, mail, store, settings
 * and cool-downs. Where a model depends on table rows, player values or preferences, the test sets
 * these first, then feeds the model and reads it back. Model fetches the shared instance from the
 * DataManager, so repeated calls within a test see the same state.
 */
using ability_meta;
using ardo_define;
using ardo_msg_define;
using ardo_msg_mail;
using ardo_msg_party;
using ardo_msg_social;
using Ardo.Commerce;
using Ardo.Items;
using Ardo.Wire;
using auctioncategory_meta;
using character_meta;
using premiumticket_meta;
using rank_meta;
using skill_meta;
using static Ardo.Options.GraphicsQualityOption;

namespace Ardo.Data;

public class SmallDataModelTests : GameHost
{
    static MetaTable Tables => MetaTable.Instance;

    [Fact]
    public void TheInvitedTakeAPlaceButAreNoMembers()
    {
        // This slot makes the player's own ID 1, so the first member is the one that exceptMe
        // leaves out.
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.PC_DB_ID1 + 1] = 1 };
        Party party = Model<Party>();
        party.SetPartyMembers(
        [
            Member(1, party_member_grade_e.Master, true), Member(2, party_member_grade_e.Normal, false),
            Member(3, party_member_grade_e.Invited, true), Member(4, party_member_grade_e.Normal, true),
        ]);
        // Members 1, 2 and 4 make three. The invited one adds no member but takes the fourth
        // place, which fills the party.
        Assert.Equal((3, true, Party.eMEMBER_STATE.Wait), (party.PartyMemberCount, party.IsFullParty, party.GetPartyMemberState(3)));
        // Member 3 is online but only invited, so 1 and 4 are counted. Without the player, place 0
        // belongs to member 4.
        Assert.Equal((2, 4), (party.GetLoginPartyUserCount(exceptMe: false), party.GetLoginPartyMember(0, exceptMe: true)!.CharacterDbId));

        static party_member_info Member(long id, party_member_grade_e grade, bool online) =>
            new() { Pc_db_id = id, Grade = grade, Online = online, Position = new() };
    }

    [Fact]
    public void TheAuctionLeavesOutClosedClassesAndKnowsItsLimits()
    {
        Tables.With(
            new character_data { Meta_id = 1, JobType = JobType_e.Warrior, Open = true },
            new auctioncategory_data
            {
                Meta_id = 9, Sub_category_list = [new(), new() { Job_type = JobType_e.Archer }, new() { Job_type = JobType_e.Warrior }],
            },
            new premiumticket_data { Meta_id = 3, Premium_Reward_list = [new() { Premium_reward_value = 4 }] },
            new ability_data { Meta_id = 4, AbilityType01 = StatType_e.Auction_Commission_Discount_Rate, Value01 = 2500 });
        FakePlayerUnit player = new() { [SyncVar.PC_MAX_AUCTION_ITEM] = 5, [SyncVar.PC_PREMIUMTICKET_META_ID] = 3 };
        DataManager.Instance.Player = player;
        Auction auction = Model<Auction>();
        // No open class is an archer, so the middle part is left out. The others keep their places
        // in the full list, 0 and 2, rather than being numbered anew.
        Assert.Equal([0, 2], auction.GetSubCategoryList()!.Select(part => (int)part.Index));
        // The ticket leads to ability 4 through its reward value, and 2500 of 10,000 is a share of
        // 0.25.
        Assert.Equal(0.25f, Auction.GetDiscountCommision(), 0.0001f);

        auction.SetSellCount(5, 0);
        Assert.True(auction.IsSellingItemMaxCount);
        player[SyncVar.PC_MAX_AUCTION_ITEM] = 6;
        // Changing the value alone isn't the whole update: the changed slot is announced here, as
        // it would be for the real player. With 5 items for 6 places there is room again.
        Items.InventoryManager.Instance.OnUpdatePlayer([SyncVar.PC_MAX_AUCTION_ITEM]);
        Assert.False(auction.IsSellingItemMaxCount);
    }

    /// <summary>
    /// 10 is the last place of the first grade. 11 lies within the second one, whose grade has no
    /// name, and 99 lies in none; both get the icon for no rank.
    /// </summary>
    [Theory]
    [InlineData(1, "gold")]
    [InlineData(10, "gold")]
    [InlineData(11, "rank_icon_none")]
    [InlineData(99, "rank_icon_none")]
    public void APlaceHasARankOnlyWithinANamedGrade(int place, string icon)
    {
        rank_grade_info named = new() { Grade = (rank_grade_e)11, Grade_rank_min = 1, Grade_rank_max = 10, Iconpath = "gold" };
        rank_grade_info unnamed = new() { Grade = (rank_grade_e)12, Grade_rank_min = 11, Grade_rank_max = 20, Iconpath = "tin" };
        Tables.With(new rank_data { Meta_id = 1, Grade_infos = [named, unnamed] });
        Model<Ranking>().GetRankImg(0, place, out string shown, out _);
        Assert.Equal(icon, shown);
    }

    [Fact]
    public void AnAnswerReplacesItsList()
    {
        // The same answers come twice. If they were appended instead of replacing the lists, there
        // would be four mails and four friends.
        for (int i = 0; i < 2; i++)
        {
            FakeServerMessages.Take(new sa_mail_list { Mail_info_list = [new() { Mail_id = 1, Send_date = 5 }, new() { Mail_id = 2, Send_date = 6 }] });
            FakeServerMessages.Take(new sa_social_list
            {
                Relationship = social_relationship._friend,
                Social_list = [new() { Name = "Ash", Status = social_status.online },
                new() { Name = "Yew", Status = social_status.deleted }],
            });
        }

        // Mail 2 was sent later and stands first, so the newest mail leads the list.
        Assert.Equal((2, 2), (Model<MailBox>().GetMailTotalCount(), Model<MailBox>().GetIndexMailData(0, mail_box_type_e.mail).nMailId));
        // A deleted friend keeps a place in the list but can't be contacted.
        Assert.Equal([(0, true), (1, false)], Model<Friend>()[social_relationship._friend].Select(one => (one.nIndex, one.bContact)));
    }

    [Theory]
    [InlineData(28, false)]
    [InlineData(29, true)]
    [InlineData(31, true)]
    [InlineData(32, false)]
    public void APassOfAMonthIsRememberedAndEndsWithItsLastReward(int days, bool monthly)
    {
        long start = Clock.UtcNow.Ticks;
        Store store = Model<Store>();
        // The extra half day keeps the length clear of a whole number of days: 28.5 is too short
        // for a month, 29.5 to 31.5 count as one, and 32.5 is too long.
        store.SetPeriodItems(
            [new() { Storeproduct_meta_id = 4, Start_date = start, Recv_date = start, End_date = start + TimeSpan.FromDays(days + 0.5).Ticks }]);
        Assert.Equal((monthly, 1), (Preferences.Has("MonthlyPeriodItem"), store.GetActiveItems().Count));
        // A date of 0 says that no further reward will come. The pass is then over, and asking for
        // its end gives the greatest date.
        store.UpdateReceivableDate(4, 0);
        Assert.Equal(DateTime.MaxValue, store.GetPeriodItemEndDate(4));
    }

    /// <summary>
    /// 800 is the first amount of memory that gets the high level on a phone. Other devices get it
    /// even with 512.
    /// </summary>
    [Theory]
    [InlineData(true, 799, EGraphicsOptionPreset.QUALITY_LOWEST)]
    [InlineData(true, 800, EGraphicsOptionPreset.QUALITY_HIGH)]
    [InlineData(false, 512, EGraphicsOptionPreset.QUALITY_HIGH)]
    public void OnlyASmallPhoneBeginsAtTheLowestLevel(bool isPhone, int memory, EGraphicsOptionPreset level) =>
        Assert.Equal(level, SystemOption.PresetFor(isPhone, memory));

    /// <summary>
    /// 2 is read as a place in the list and gives 600 seconds. 3 is past its end and -1 before its
    /// start, so both fall back to 60, while 300 is taken as seconds.
    /// </summary>
    [Theory]
    [InlineData(-1, 60)]
    [InlineData(2, 600)]
    [InlineData(3, 60)]
    [InlineData(300, 300)]
    public void TheTimeToSleepMayBeKeptAsAPlaceInItsList(int stored, int seconds)
    {
        // The model must be dropped before the preference is set, or Model could return one that
        // has already read its settings.
        DataManager.Instance.Clear<SystemOption>();
        Preferences.Set("AutoSleepModeTime", stored);
        Assert.Equal(seconds, Model<SystemOption>().SleepModeTime);
    }

    /// <summary>
    /// 5 seconds of the cool-down of 300 seconds have passed. A rate of 10,000 means 100 %; multiplied by the cool-down in milliseconds it needs 64 bits.
    /// </summary>
    [Theory]
    [InlineData(SkillType_e.Active, false, 1000, 265)]
    [InlineData(SkillType_e.RelateActive, false, 10000, 0)]
    [InlineData(SkillType_e.Special, false, 1000, 295)]
    [InlineData(SkillType_e.Special, true, 1000, 265)]
    [InlineData(SkillType_e.Active, true, 1000, 295)]
    public void ARateTakesAShareOfTheWholeCoolDownOff(SkillType_e type, bool special, int rate, int secondsLeft)
    {
        // A rate of 1000 takes 30 of the 300 seconds off the 295 left, which gives 265. A full
        // rate stops at 0. The rate applies when the special flag fits the type of the skill;
        // otherwise 295 stay and the method returns false.
        Tables.With(new skill_data { Meta_id = 1, SkillType = type, CoolTime = 300_000 });
        CoolTime times = Model<CoolTime>();
        times.Set(CoolTime.eTYPE.Skill, 1, 300_000);
        // Setting 0 must not wipe out the cool-down that is already running.
        times.Set(CoolTime.eTYPE.Skill, 1, 0);
        Pass(5);
        Assert.Equal(secondsLeft != 295, times.SetCooldownSkill(1, rate, special));
        Assert.Equal(secondsLeft, times.GetRemainTime(CoolTime.eTYPE.Skill, 1) / 1000, 0.2f);
    }

    [Fact]
    public void ASecondMapTakesNoMarkOfTheFirstOneAlong()
    {
        TreasureMap maps = Model<TreasureMap>();
        maps.AddTreasureMap(1, nSpawnerMetaId: 5, nZoneMetaId: 2, nItemMetaId: 3);
        // Map 2 was never added, so removing it must leave map 1 active.
        maps.RemoveTreasureMap(2);
        Assert.True(maps.IsActive(1));
        maps.RemoveTreasureMap(1);
        Assert.Empty(maps.ActiveTreasureMapList);
    }

    static T Model<T>()
        where T : class, IData, new() => DataManager.Instance.Access<T>();
}
