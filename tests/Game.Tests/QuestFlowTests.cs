using Ardo.Auto;
using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using zone_meta;

namespace Ardo;

/// <summary>Quests of NPCs, from accepting them to the reward.</summary>
public sealed class QuestFlowTests : WarriorPlayer
{
    const int TOWN = 21401001, MEADOW = 21102001;

    /// <summary>Three quests (collecting, reporting, escorting) and their NPCs.</summary>
    const int APPLES = 1101, REPORT = 1105, WARDROBE = 1111, MIRA = 20101, LISBET = 20106, DAVO = 20121;

    Character m_brenna = null!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    [Fact]
    public void What_is_taken_is_told_once_and_whoever_says_thanks_talks_on()
    {
        Come(TOWN, REPORT);
        Assert.True(AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(MIRA, TOWN)));
        Press("the errand", () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.m_pNpcQuestBoard.Node.GetAll<NpcQuestBoardItem>(below: true)
            .FirstOrDefault(entry => entry.Data.Meta_id == APPLES)?.m_btnConfirm.Get<Button>());
        int told = 0;
        bool tells = false;
        void Listen(float seconds)
        {
            for (float passed = 0; passed < seconds; passed += Frame)
            {
                Step();
                bool now = Says("It is on your list now.");
                told += now && !tells ? 1 : 0;
                tells = now;
            }
        }
        Listen(3);
        HearOut();
        Listen(8);
        Assert.Equal((1, true), (told, QuestManager.IsProgress(APPLES)));

        Assert.True(AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(LISBET, TOWN)));
        Await("Lisbet has heard it", () => QuestManager.IsReward(REPORT));
        HearOut();
        Await("the errand is paid", () => QuestManager.IsComplete(REPORT));
        Await("Lisbet talks on", () => Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));
    }

    /// <summary>An escorted NPC stops if the player is too far ahead, so auto-play has to go back.</summary>
    [Fact]
    public void The_character_goes_back_for_whom_it_has_left_behind()
    {
        Come(MEADOW, WARDROBE);
        Creature? davo = null;
        Await("Davo", () =>
        {
            Realm.Game!.Do(() => davo = Avatar.Zone.Creatures.FirstOrDefault(one => one.Row.Meta_id == DAVO));
            return davo is not null && QuestManager.Instance.GetNpcPosition() != default;
        });
        Realm.World.Position left = davo!.Position, far = left with { X = left.X + 12, Z = left.Z + 50 };
        Realm.Game!.Do(() => Avatar.Warp(Avatar.Zone.Ground!.Snap(far) ?? far));
        Await("she is far away", () => Vector3.Distance(UnitManager.Instance!.PC!.p_Transform.Position, new((float)left.X, (float)left.Y, (float)left.Z)) > 40
            && IsPlaying());
        Assert.True(AutoPlayManager.Instance.PlayAuto(new QuestControllerData(WARDROBE)));
        Await("Davo has arrived", () => QuestManager.IsReward(WARDROBE) || QuestManager.IsComplete(WARDROBE));
    }

    void Come(int zone, int errand) => m_brenna = Begin(character =>
    {
        character.Get<QuestLog>().Running.Add(new() { Id = errand, Began = Realm.Game!.Now, Counts = [0] });
        character.MoveTo(zone, Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(zone)!.StartPosition));
    });
}
