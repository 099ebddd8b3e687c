/*
 * Plays a boss quest through two defeats, one with a revival on the spot and one without. Fall
 * kills the avatar on the server and waits for the revival window, where the test then chooses.
 * Quiet must come before the first fall, so that no dialogue is left open.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using zone_meta;

namespace Ardo;

/// <summary>A boss quest can be lost.</summary>
public sealed class StoryDefeatTests : WarriorPlayer
{
    const int FEN = 21102002, SEDGE = 1014, STONE = 30000009;

    /// <summary>
    /// Set when Begin returns, so the preparing callback has to use its own parameter; Avatar and
    /// Part work only afterwards.
    /// </summary>
    Character m_brenna = null!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    ActiveQuest Part => m_brenna.Get<QuestLog>().Find(SEDGE)!;

    /// <summary>
    /// A player who revives elsewhere has lost the quest and is told the recommended strength. A player who pays to revive on the spot fights on.
    /// </summary>
    [Fact]
    public void A_fall_loses_a_great_part_unless_the_player_gets_up_on_the_spot()
    {
        m_brenna = Begin(character =>
        {
            character.Level = 14;
            // One stone pays for one revival, which the first fall uses.
            Realm.Game!.Inventory.Give(character, STONE, 1);
            character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(FEN)!.StartPosition));
        });
        // The quest counts as failed even before the first try, so that she has to start it
        // herself.
        Await("the part waits", () => Part.Failed && Says("Best with power"));
        NetworkManager.Instance!.cq_quest_try(SEDGE, true);
        Await("it has begun", () => Avatar.Phase != 0 && QuestManager.IsPhaseQuest);
        Quiet();

        Fall();
        Press("the stone", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
        Await("she stands", () => UnitManager.Instance!.PC!.p_UnitState.IsMoveAble());
        Assert.False(Part.Failed);

        Fall();
        Press("the way back", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnCancel);
        AwaitText("Not this time");
        Assert.True(Part.Failed && Avatar.Phase == 0);
        Await("the result is gone", () => !Ui.IsOpenUI(eUI_TYPE.QuestReward));
        AwaitText($"Best with power {MetaTable.Instance.Get<quest_data>(SEDGE)!.Quest_start_recommended}");
        // As soon as she is strong enough, the quest's entry says so.
        Realm.Game!.Do(() => Avatar.Zone.SetVariables(Avatar, (Wire.SyncVar.PC_COMBAT_POWER, 100_000)));
        Await("she may begin", () => Says("Say when you are ready"), atMost: 2);
    }

    void Fall()
    {
        // The damage far exceeds her health and is dealt by a living creature of the zone; First
        // throws if there is none.
        Realm.Game!.Do(() => HitResolver.Damage(Avatar, Avatar.Zone.Creatures.First(one => !one.IsDead), 1_000_000));
        Await("she lies there", () => Ui.IsOpenUI(eUI_TYPE.MsgBoxRevival));
    }

    void Quiet()
    {
        // Ends after 90 steps without a dialogue. Each dialogue is heard out and starts the count
        // again.
        for (int quiet = 0; quiet < 90; quiet++)
        {
            Step();
            if (!Ui.IsOpenUI(eUI_TYPE.Dialog)) continue;
            HearOut();
            quiet = 0;
        }
    }
}
