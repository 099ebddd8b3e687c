using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Fishing;
using Ardo.Realm.Quests;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using fishing_meta;
using gimmick_meta;
using item_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;
using unit_meta;

namespace Ardo;

/// <summary>A player takes a fishing quest and learns from the guide at the water how to fish.</summary>
public sealed class FishingFlowTests : FighterPlayer
{
    const int WORM = 30000500, DUMPLING = 30000501, HOOK = 30000505, FEN = 21102002, CORIN = 20203, ERRAND = 1129, TENCH = 1108, NEXT = 1013,
        QUARRY_FISH = 30000519;

    protected override DisplayUIType_e Opened => DisplayUIType_e.Fishing;

    int m_bites;
    bool m_bBites;

    static PCController Pc => UnitManager.Instance!.PC!;

    static InGameInfoFishing Panel => InGameInfoUI.Current!.m_bottomInfo.m_FishingInfo;

    static UI_FishingProgress? Line => InGameInfoUI.Current?.Node.GetBelow<UI_FishingProgress>();

    static NpcQuestBoardItem? Row(int errand) =>
        Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.Node.GetAll<NpcQuestBoardItem>(below: true).Find(row => row.Data?.Meta_id == errand);

    [Fact]
    public void Five_fish_are_caught_for_somebody_who_smokes_them()
    {
        Character angler = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(angler, WORM, 40));
        Take(ERRAND);

        // The quest leads to the water, where the fishing guide opens.
        Press("the quest",
            () => Ui.Node.GetAll<GameBoardQuestItem>(below: true)
                .Find(item => item.m_lbTitle.Text.Contains("Any fish but her") || item.m_lbContents.Text.Contains("Any fish but her"))?.m_btnSelect);
        Await("the water", () => FishingManager.Instance!.p_IsEnterFishing);
        // The fish are in the water, not on the shore.
        Vector3 fishes = Pc.p_TargetProcessor.FindFishingSpot()!.p_Transform.Position, shore = fishes;
        Assert.True(NavMeshManager.getNearestPoint(fishes, ref shore) && Vector3.Distance(fishes, shore) > 1);
        AwaitText("There are fish here");
        // Nothing is on the hook yet, so the list of baits opens.
        Press("G");
        Confirm();
        Press("the worm", () => Panel.m_baitSlot.m_gridBaitSlot.Rows.FirstOrDefault(row => row.Data?.Meta_id == WORM)?.Node.Get<Button>());
        Press("that one", () => Panel.m_baitSlot.m_btnEquipBait);
        Await("it is on the hook", () => Panel.m_objSlotOn.Active);
        Press("G");
        Await("a worm on the hook", () => Panel.m_objSlotOn.Active && Pc.p_UnitState.IsFishing());
        for (int fish = 1; fish <= 5; fish++)
        {
            Await("the bite", () => Line is { IsOpen: true, m_SucceedProgressBar.Value: > 0.3f });
            if (fish == 2) Look("fishing");
            Press("G");
            int frames = 0;
            Await($"fish {fish}", () =>
            {
                // The guide lets the key through once its text is complete.
                if (TutorialManager.Instance.IsGuide && ++frames % 60 == 0) Press("G");
                return Fish(angler) == fish;
            });
            if (fish != 4) continue;
            Press("a pause", () => Panel.m_btnEndFishing);
            AnswerYes();
            AwaitRodAway();
            // Whoever has fished needs no lesson about it any more.
            Assert.Contains("fishing", angler.Get<GuideState>().Steps);
            // The menu panel would lie over the list of baits, so the list closes.
            Press("the baits", () => Panel.m_btnBaitSlot);
            Await("the list of baits", () => Panel.m_baitSlot.Node.ActiveInTree);
            InGameInfoMenu menu = Ui.Node.GetAll<InGameInfoMenu>(below: true).Single(menu => menu.Node.ActiveInTree);
            Press("the whole menu", () => menu.m_btnArrow);
            Await("only the menu is open", () => menu.IsOpenedMenu() && !Panel.m_baitSlot.Node.Active);
            Press("the menu again", () => menu.m_btnArrow);
            Await("the menu is closed", () => !menu.IsOpenedMenu());
            Press("G");
        }
        // On a slow machine a pull can come too late. Then the fish and its bait are lost.
        Assert.InRange(Inventory.CountOf(angler, WORM), 40 - m_bites, 35);
        Await("no lesson any more", () => !IsGuided());
        // While somebody talks or a reward is shown, the line rests, so that no bait is lost behind the windows.
        Await("she is thanked", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        int bites = m_bites;
        for (int i = 0; i < 600; i++) Step();
        int pages = 0;
        Await("the reward", () =>
        {
            if (Ui.IsOpenUI(eUI_TYPE.Dialog) && pages++ % 30 == 0) Press("Enter");
            return Ui.IsOpenUI(eUI_TYPE.QuestReward);
        });
        for (int i = 0; i < 600 && Ui.IsOpenUI(eUI_TYPE.QuestReward); i++) Step();
        Assert.Equal(bites, m_bites);
        int tries = 0;
        Await("she has had enough", () =>
        {
            bool fishes = Panel.m_btnEndFishing.Node.ActiveInTree;
            if (tries++ % 30 == 0 && (Ui.IsOpenUI(eUI_TYPE.Dialog) || Ui.IsOpenUI(eUI_TYPE.QuestReward))) Press("Enter");
            else if (tries % 60 == 1 && fishes) Press("Escape");
            return !fishes && !QuestManager.IsProgress(ERRAND);
        });
        AwaitRodAway();
    }

    /// <summary>A player without a hook is led to the shop. With a hook, the character catches the fish by itself.</summary>
    [Fact]
    public void A_bait_is_chosen_and_a_patient_hook_catches_the_fish()
    {
        Character angler = Begin();
        HearOut();
        Realm.Game!.Do(() =>
        {
            angler.Get<FishingState>().Learned = true; // the first catch is a lesson and needs no hook
            Realm.Game.PlayerOf(angler)!.Avatar!.Warp(new(-14, 0.2, -15.9));
        });
        // After the talk a new feature is announced, for which the menu unfolds above the controls for fishing.
        Await("the news", ContentsOpenManager.Instance.IsContentsOpenActionPlaying);
        Await("the news is over", () => !ContentsOpenManager.Instance.IsContentsOpenActionPlaying());
        // The guide to the feature's menu button comes while the one about fishing waits for the first bite.
        Await("the water", () => FishingManager.Instance!.p_IsEnterFishing);
        for (int i = 0; i < 600 && !TutorialManager.Instance.IsGuide; i++) Step();
        Assert.True(TutorialManager.Instance.IsGuide);
        Await("the button has been shown", () => !IsGuided());
        Press("the hook", () => Panel.m_btnHook);
        Press("the shop", () => Panel.m_btnOpenFishingShop);
        Await("the shop", () => Ui.IsOpenUI(eUI_TYPE.StoreCommon));
        Leave(eUI_TYPE.StoreCommon);
        Realm.Game.Do(() =>
        {
            foreach (int thing in (int[])[WORM, DUMPLING, HOOK]) Realm.Game.Inventory.Give(angler, thing, 20);
        });
        Await("the hooks", () => Panel.m_objHookItemOn.Active);
        Press("the baits", () => Panel.m_btnBaitSlot);
        Press("the dumpling", () => Panel.m_baitSlot.m_gridBaitSlot.Rows.FirstOrDefault(row => row.Data.Meta_id == DUMPLING)?.Node.Get<Button>());
        Assert.DoesNotContain(Panel.m_baitSlot.m_gridRewardItem.Data, fish => fish.Item.Meta_id == QUARRY_FISH);
        Press("that one", () => Panel.m_baitSlot.m_btnEquipBait);
        Await("it is on the hook", () => Panel.m_objSlotOn.Active);
        Press("the rod", () => Panel.m_btnStartFishing);
        Await("the guide", () => TutorialManager.Instance.IsGuide);
        // Whoever leaves the guide also stops fishing.
        Await("the rod is away", () => !IsGuided() && !Pc.p_UnitState.IsFishing());
        Press("the rod", () => Panel.m_btnStartFishing);
        Await("a fish", () => Fish(angler) > 0);
        Assert.Equal(20, Inventory.CountOf(angler, WORM));
        Assert.InRange(Inventory.CountOf(angler, DUMPLING), 0, 19);
        Assert.InRange(Inventory.CountOf(angler, HOOK), 0, 19);
    }

    /// <summary>The list of quests has room for more entries than it shows here. Presses on the empty part belong to the world behind it.</summary>
    [Fact]
    public void A_press_below_the_last_quest_talks_to_whoever_stands_there()
    {
        Character character = Begin();
        HearOut();
        Realm.Game!.Do(() => Realm.Game.PlayerOf(character)!.Avatar!.Warp(new(-12, 0.2, -9)));
        UnitController corin = UnitManager.Instance!.GetUnitByUnitMetaID(CORIN)!;
        Await("he stands behind the list", () =>
        {
            CameraHandler.Instance!.UpdateRotateY(1);
            return Spot() is { X: > 1040 and < 1240, Y: > 210 and < 410 };
        });
        Tap(Spot());
        Await("he talks", () => Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));

        Vector2 Spot() =>
            CameraHandler.Instance!.MainCamera!.ToScreen(corin.p_Transform.Position + Vector3.UnitY) is { Z: > 0 } spot ? new(spot.X, spot.Y) : default;
    }

    /// <summary>
    /// For a quest that asks for a certain fish, auto-play leads to the water and leaves the fishing to the player. Two waters have this fish, and auto-play
    /// must not switch back and forth between them.
    /// </summary>
    [Fact]
    public void To_a_certain_fish_the_game_only_leads()
    {
        Begin();
        Take(TENCH);
        AutoPlayManager.Instance.PlayAuto(new QuestControllerData(TENCH));
        Await("the water, and the player's own hands", () => FishingManager.Instance!.p_IsEnterFishing && !AutoPlayManager.Instance.IsAuto);
    }

    [Fact]
    public void Every_bait_has_a_taker_in_every_water()
    {
        GameData data = GameData.Load(App.ContentFolder);
        List<unit_data> waters = [.. data.Rows<unit_data>().Values
            .Where(unit => unit.UnitType == UnitType_e.Gimmick && data.Find<gimmick_data>(unit.Unit_ex_meta_id)?.Type == GimmickType_e.Fishing)];
        List<item_data> baits = [.. data.Rows<item_data>().Values.Where(item => item.Item_type == ItemType_e.Decoy)];
        Assert.Equal((3, 4), (waters.Count, baits.Count));
        foreach (item_data bait in baits)
        {
            fishing_data row = data.Find<fishing_data>(bait.Extra_value)!;
            foreach (int reward in (int[])[row.Default_reward_meta_id, row.Activate_reward_meta_id])
                Assert.All(waters, water => Assert.NotEmpty(Things(reward).Intersect(Things(water.Reward_meta_id))));
        }

        IEnumerable<int> Things(int reward) => data.Find<reward_data>(reward)!.Reward_type_value_list
            .SelectMany(entry => data.Find<rewardgroup_data>(entry.Value)!.Rewardgroup_list)
            .SelectMany(match => data.Find<rewarditem_data>(match.Rewarditem_meta_id)!.Reward_items).Select(thing => thing.Item_meta_id);
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        bool bites = Line is { IsOpen: true };
        if (bites && !m_bBites) m_bites++;
        m_bBites = bites;
    }

    /// <summary>A character with the level for this zone, beside the NPC who gives the quests.</summary>
    protected override void Grow(Character character)
    {
        Grow(character, 12, 115_000, NEXT);
        character.MoveTo(FEN, new(-8.8, 0.2, -13.4, 300));
    }

    void Take(int errand)
    {
        Await("Corin", () => UnitManager.Instance!.GetUnitByUnitMetaID(CORIN) is not null);
        // The main quest continues at the same NPC, and its dialogue comes first.
        HearOut();
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(UnitManager.Instance!.GetUnitByUnitMetaID(CORIN)!), bForceStart: false);
        Press("the errand", () => Row(errand)?.m_btnConfirm.Get<Button>());
        Await("it is taken", () => QuestManager.IsProgress(errand));
        Listen();
    }

    void AwaitRodAway() =>
        Await("the rod is put away", () => !Pc.p_UnitState.IsFishing() && !Pc.p_UnitParts!.IsAttachedPart(EquipType_e.Tool) && !Ui.IsOpenPopup());

    static int Fish(Character angler) =>
        angler.Items.Where(item => MetaTable.Instance.Get<item_data>(item.MetaId)?.Item_type == ItemType_e.Fish).Sum(item => item.Count);

    void Listen()
    {
        Await("a talk", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        for (int page = 0; Ui.IsOpenUI(eUI_TYPE.Dialog) && page < 50; page++) Press("Enter");
    }
}
