/*
 * Plays a boss quest from the client's side: consent, entry into a phase of the zone, the fight
 * there and the return to the others. The constructor sets up the quest row and restarts the host,
 * so the tests start with the same rules. They answer the quest's question through Try, kill
 * through Fell, let server time go by with Pass and then read the notices in the order in which
 * they came. Quest state and phase must change together, so both are checked after each turn.
 */
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_quest;
using quest_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>Boss quests, which ask before they begin and are played alone in a phase of the zone.</summary>
public sealed class ZonePhaseTests : WorldHost
{
    /// <summary>
    /// Both are meta ids. A single monster is addressed by its UNIT_INSTANT_ID, which has to be
    /// read from the running zone.
    /// </summary>
    const int Great = 1, Beast = 300;

    public ZonePhaseTests()
    {
        // The row is changed in place in the host's data, and the restart below brings up the
        // world with it.
        quest_data row = Host.Settings.Data!.Find<quest_data>(Great)!;
        (row.Retry_type, row.Use_phase, row.Zone_meta_id) = (RetryType_e.Retry_and_popup, true, RealmHost.Field);
        Host.Restart();
    }

    [Fact]
    public void Quest_phase_needs_consent_and_has_a_monster_of_its_own()
    {
        TestClient anna = Play("Anna", out CharacterInfo2 self, zone: RealmHost.Field);
        // Berta only watches. Her notices show whether Anna really vanishes for others in the same
        // zone.
        TestClient ben = Play("Berta", zone: RealmHost.Field);
        using (anna)
        using (ben)
        {
            // Noted before the phase begins, because Berta must see this same id both fade out and
            // fade in again.
            int me = Variables(self)[SyncVar.UNIT_INSTANT_ID];
            Assert.Equal(Great, anna.Expect<sn_quest_show_popup>().Quest_meta_id);
            Assert.False(Try(anna, false).Ok);
            // Kills before the player has accepted don't count.
            Fell(anna, Variables(See(anna, Beast))[SyncVar.UNIT_INSTANT_ID]);
            Assert.False(anna.Has(Id_e.sn_quest_result));

            // Without this, the fade-ins from entering the zone could satisfy the checks below.
            anna.Forget();
            ben.Forget();
            Assert.True(Try(anna, true).Ok);
            Assert.Equal(Great, anna.Expect<sn_quest_start>().QuestId);
            Assert.True(anna.Expect<sn_zone_phase>().Enter_phase);
            Pass(1);
            Assert.Contains(ben.Expect<sn_zone_fade_out>().Fade_out_infos, gone => gone.Fade_out_instant_id == me);
            // Single also proves that no other unit of the zone follows her into the phase.
            fade_in_info foe = Assert.Single(anna.Expect<sn_zone_fade_in>().Fade_in_units);
            Assert.Equal(Beast, Variables(foe)[SyncVar.UNIT_META_ID]);

            Fell(anna, Variables(foe)[SyncVar.UNIT_INSTANT_ID]);
            Assert.True(anna.Expect<sn_quest_result>() is { QuestId: Great, Success: true });
            Assert.False(anna.Expect<sn_zone_phase>().Enter_phase);
            Pass(1);
            Assert.Contains(ben.Expect<sn_zone_fade_in>().Fade_in_units, unit => Variables(unit)[SyncVar.UNIT_INSTANT_ID] == me);
        }
    }

    [Fact]
    public void Whoever_gives_it_up_is_back_among_the_others_and_is_asked_again()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            Try(anna, true);
            Assert.True(anna.Expect<sn_zone_phase>().Enter_phase);
            anna.Ask<sa_quest_giveup>(new cq_quest_giveup { Quest_meta_id = Great });
            Assert.False(anna.Expect<sn_zone_phase>().Enter_phase);
            // The first update belongs to the start of the quest, the second to giving it up, so
            // their order matters.
            Assert.True(anna.Expect<sn_quest_update>() is { QuestInfo.Failed: false });
            Assert.True(anna.Expect<sn_quest_update>() is { QuestInfo.Failed: true });
            Assert.True(Try(anna, true).Ok);
            // The quest runs again since the line before, so a further consent finds nothing to
            // begin and is refused.
            Assert.Equal(ResultCode_e.QUEST_IS_NOT_PROCEEDING, anna.Refused<sa_quest_try>(new cq_quest_try { Quest_meta_id = Great, Ok = true }));
        }
    }

    /// <summary>A player who revives on the spot can go on. After reviving elsewhere the quest has failed.</summary>
    [Theory]
    [InlineData(ReviveType_e.Curr, false)]
    [InlineData(ReviveType_e.Point, true)]
    public void Whoever_falls_in_it_and_gets_up_elsewhere_has_lost_it(ReviveType_e way, bool lost)
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            Try(anna, true);
            Assert.True(anna.Expect<sn_zone_phase>().Enter_phase);
            Pass(1);
            Game.Do(() =>
            {
                Realm.World.Avatar avatar = AvatarOf("Anna");
                // Money is at hand, so that a price for reviving can't decide the outcome.
                Game.Wallet.Earn(avatar.Character, money_meta.money_type_e.diamond, 100_000);
                // A phase other than 0 picks the quest's own monster, not one of the shared zone.
                Realm.World.HitResolver.Damage(avatar, avatar.Zone.Creatures.First(one => one is { Phase: not 0, IsDead: false }), 1_000_000);
            });
            // Drops the notices of the start, so that the checks below see only what the revival
            // causes.
            anna.Forget();
            anna.Ask<sa_zone_revival>(new cq_zone_revival { Type = (int)way });
            Pass(1);
            // Has comes first because Expect would fail without an update. After reviving on the
            // spot the left side is false, which equals lost.
            Assert.Equal(lost, anna.Has(Id_e.sn_quest_update) && anna.Expect<sn_quest_update>().QuestInfo.Failed);
            Assert.Equal(lost, anna.Has(Id_e.sn_zone_phase));
        }
    }

    /// <summary>Neither the start nor the end of the quest can be saved. The player must not stay alone in the phase because of that.</summary>
    [Fact]
    public void What_a_full_disk_has_taken_back_is_done_again()
    {
        TestClient anna = Play("Anna", zone: RealmHost.Field);
        using (anna)
        {
            FullDisk.Is(true, Game);
            // The refusal must leave the quest unstarted, or the second Try below would be refused
            // as well.
            Assert.Equal(ResultCode_e.DB_ERROR, anna.Refused<sa_quest_try>(new cq_quest_try { Quest_meta_id = Great, Ok = true }));
            Pass(1);
            FullDisk.Is(false, Game);
            anna.Forget();
            Assert.True(Try(anna, true).Ok);
            Assert.True(anna.Expect<sn_zone_phase>().Enter_phase);
            // The first victory falls on a full disk and is lost, the second can be saved.
            for (int victory = 0; victory < 2; victory++)
            {
                Pass(1);
                // Read anew in each round, since the monster of the first round is dead. Single
                // throws if the phase holds no living monster or more than one.
                int foe = Game.Read(() => AvatarOf("Anna").Zone.Creatures.Single(one => one is { Phase: not 0, IsDead: false }).Id);
                FullDisk.Is(victory == 0, Game);
                Fell(anna, foe);
                // The death is announced even in the round whose victory can't be saved.
                Assert.Equal(foe, anna.Expect<sn_zone_unit_dead>().Unit_instant_id);
                Pass(8);
                FullDisk.Is(false, Game);
            }
            Assert.True(anna.Expect<sn_quest_result>() is { QuestId: Great, Success: true });
            Assert.False(anna.Expect<sn_zone_phase>().Enter_phase);
        }
    }

    /// <summary>
    /// For answers without an error code. Where a refusal is expected, the tests call Refused
    /// instead.
    /// </summary>
    static sa_quest_try Try(TestClient client, bool ok) => client.Ask<sa_quest_try>(new cq_quest_try { Quest_meta_id = Great, Ok = ok });

    /// <summary>
    /// Takes an instance id. It walks to the fixed spot (8, 8), waits nine seconds and strikes four
    /// times, but doesn't check that the foe died; that is left to the caller.
    /// </summary>
    void Fell(TestClient client, int foe)
    {
        client.Tell(new cn_zone_move_unit { Dest_x = 8, Dest_z = 8 });
        Pass(9);
        for (int i = 0; i < 4; i++)
            Strike(client, RealmHost.Slash, foe);
    }
}
