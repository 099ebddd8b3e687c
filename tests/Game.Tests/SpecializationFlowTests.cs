/*
 * Takes the specialization window through its three tabs: raising the light, spending points, and
 * deploying a friend. Begin prepares level, quests, materials and money on the server before play
 * starts, so the client enters with all of it. The tests then press through the window and compare
 * the server's state, above all the character's power before and after a step. Where a test
 * changes the deployment on the server during play, it has the client request the deployment list
 * afterwards.
 */
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Ui;
using ardo_define;
using money_meta;

namespace Ardo;

/// <summary>The specialization window: the player raises the level, spends and resets the points, and deploys a friend's character.</summary>
public sealed class SpecializationFlowTests : GamePlayer
{
    /// <summary>
    /// STORY is the last quest that Begin marks as done, and ATTACK is the key of the path whose
    /// level is checked.
    /// </summary>
    const int STORY = 1018, ATTACK = 101, GROWS_WILD = 7, REED = 30000200, BERRY = 30000201;

    static SpecializationUI Window => Shown<SpecializationUI>(eUI_TYPE.Specialization)!;

    [Fact]
    public void The_light_brings_points_and_they_make_stronger()
    {
        Character character = Begin();
        // Taken at light 1 with no points spent, as the measure for both comparisons below.
        int before = Stats.Power(character, Realm.Game!.Data);
        PressMenu("the light", DisplayUIType_e.Specialization);
        Press("a step", () => Shown<SpecializationUI>(eUI_TYPE.Specialization)?.m_enhanceLayer.m_listEnhanceButton[0]);
        Look("light");
        AwaitText("A brighter light?");
        AnswerYes();
        AwaitText("Your light is brighter");
        Look("brighter");
        Press("the way back", () => Shown<SpecializationResultPopup>(eUI_TYPE.SpecializationResultPopup)?.m_btnClose);
        Assert.Equal((2, 3), (character.Get<SpecializationState>().Light, (int)Wallet.AmountOf(character, money_type_e.specialization_point)));

        Press("the paths", () => Window.m_Tab.GetToggle(1));
        Press("as far as it goes", () => Window.m_allocateLayer.m_btnMax);
        Press("raise", () => Window.m_allocateLayer.m_objBtns[0]);
        AwaitText("Further along");
        Press("the way back", () => Shown<SpecializationResultPopup>(eUI_TYPE.SpecializationResultPopup)?.m_btnClose);
        Look("paths");
        // The greatest possible raise brings the path to level 3 and leaves 1 of the 3 points, so
        // it need not use them up.
        Assert.Equal((3, 1), (character.Get<SpecializationState>().Levels[ATTACK], (int)Wallet.AmountOf(character, money_type_e.specialization_point)));
        Assert.True(Stats.Power(character, Realm.Game.Data) > before);

        Press("all of it back", () => Window.m_allocateLayer.m_btnReset);
        Press("yes", () => Shown<MsgBoxUI_ResetPoint>(eUI_TYPE.MsgBox_ResetPoint)?.m_btnOK);
        Await("the points are back", () => Wallet.AmountOf(character, money_type_e.specialization_point) == 3);
        // The light stays at 2 after the reset, yet the power is the old one again. The gain came
        // from the spent points and not from the light.
        Assert.Equal(before, Stats.Power(character, Realm.Game.Data));
    }

    [Fact]
    public void A_friend_helps_and_sends_word_the_next_day()
    {
        Character character = Begin(light: 2);
        Character friend = Realm.Game!.Get<BotCharacters>().All[0];
        Realm.Game.Do(() =>
        {
            // Friendship is kept in both lists, so each character has to be entered with the
            // other.
            character.Get<FriendList>().Friends.Add(friend.Id);
            friend.Get<FriendList>().Friends.Add(character.Id);
        });
        PressMenu("the light", DisplayUIType_e.Specialization);
        Press("the helpers", () => Window.m_Tab.GetToggle(2));
        Press("a place", () => Window.m_deployLayer.m_btn_LockEnable);
        // The box confirms with either of two buttons, so the active one is taken. Until the box
        // is open the result is null.
        Press("its price", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox) is { } box ? box.m_btnOk.Active ? box.m_btnOk : box.m_btnPurchase : null);
        Press("whom to ask", () => Window.m_deployLayer.m_btn_Equip);
        AwaitText(friend.Name);
        Look("friends");
        Press("the friend",
            () => Shown<SpecializationSocialPopup>(eUI_TYPE.SpecializationSocialPopup)?.Node.GetAll<PersonRow>(below: true)
                .Find(row => row.Node.ActiveInTree)?.m_btnDeed[0]);
        AwaitText(friend.Name);
        // The friend is shown in his place before the effect has ended, so both are awaited before
        // the window is closed.
        Await("he is there", () => Window.m_deployLayer.m_objChangeRoot.ActiveInTree && !Window.ChkPlayEffect());
        Look("helper");
        Press("Escape");

        // Measured with the friend already deployed, so that the difference below comes from the
        // passing day alone.
        int before = Stats.Power(character, Realm.Game.Data);
        // Moves the last count back by a day instead of waiting for one. The request that follows
        // brings the client the news.
        Realm.Game.Do(() => character.Get<DeploymentState>().Counted = character.Get<DeploymentState>().Counted.AddDays(-1));
        NetworkManager.Instance!.cq_specialization_deploy_list();
        Press("word from him", () => Ui.Node.GetAll<Specialization_QuickButton>(below: true).Find(button => button.Node.ActiveInTree)?.m_btnReport);
        AwaitText("Word from your helpers");
        Look("word");
        Assert.Equal(before + 1, Stats.Power(character, Realm.Game.Data));
    }

    [Fact]
    public void Materials_are_replaced_and_a_friend_is_dismissed()
    {
        Character character = Begin(light: 2);
        Character friend = Realm.Game!.Get<BotCharacters>().All[0];
        Realm.Game.Do(() =>
        {
            character.Get<FriendList>().Friends.Add(friend.Id);
            friend.Get<FriendList>().Friends.Add(character.Id);
            // Puts the friend straight into place 1 and so skips unlocking and choosing, which
            // another test covers.
            character.Get<DeploymentState>().Places[1] = new() { Id = friend.Id, Level = 4 };
        });
        NetworkManager.Instance!.cq_specialization_deploy_list();
        SpecializationState own = character.Get<SpecializationState>();
        PressMenu("the light", DisplayUIType_e.Specialization);
        int before = own.Things;
        Press("other materials for free", () => Window.m_enhanceLayer.m_btn_FreeRefresh);
        Await("other materials", () => own.Things != before);
        // Remembers the new materials, or the next wait would already be content with the free
        // change.
        before = own.Things;
        Press("other materials for a diamond", () => Window.m_enhanceLayer.m_btn_ImmRefresh);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.Buttons.First().btnObject);
        // Begin gave 10 diamonds. With 9 left, the first change was free and the second cost one.
        Await("they are paid", () => own.Things != before && Wallet.AmountOf(character, money_type_e.diamond) == 9);

        Press("the friends", () => Window.m_Tab.GetToggle(2));
        AwaitText(friend.Name);
        int power = Stats.Power(character, Realm.Game.Data);
        Press("dismissing", () => Window.m_deployLayer.m_btn_Delete);
        AnswerYes();
        // An Id of 0 marks an empty place on the server; the button shows that the client knows it
        // too.
        Await("the slot is empty", () => character.Get<DeploymentState>().Places[1].Id == 0 && Window.m_deployLayer.m_btn_Equip.Node.ActiveInTree);
        Assert.True(Stats.Power(character, Realm.Game.Data) < power);
    }

    Character Begin(int light = 1)
    {
        WalkToTheLobby();
        Character character = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        Realm.Game.Do(() =>
        {
            character.Level = 15;
            // Takes the quest ids that exist in the data from 1000 to 1018, both included, so gaps
            // in the numbering do no harm.
            foreach (int quest in Realm.Game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and <= STORY))
                character.DoneQuests.Add(quest);
            (character.Get<SpecializationState>().Light, character.Get<SpecializationState>().Things) = (light, GROWS_WILD);
            foreach (int thing in new[] { REED, BERRY }) Realm.Game.Inventory.Give(character, thing, 8);
            Realm.Game.Wallet.Earn(character, money_type_e.gold, 5000);
            Realm.Game.Wallet.Earn(character, money_type_e.diamond, 10);
        });
        Start();
        return character;
    }
}
