/*
 * Plays the character window from end to end and checks the content tables behind growth and
 * titles. The first test presses buttons in the client, then compares what the windows show with
 * the server's Character object, which it can read and change directly. The other two work on
 * loaded tables: one computes for each level and open character whether the growth targets are
 * attainable, the other follows each title to its reward and to the units its quest hunts.
 */
using Ardo.Auto;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Realm.Skills;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using changejob_meta;
using character_meta;
using characterlevel_meta;
using item_meta;
using pet_meta;
using potential_meta;
using quest_meta;
using reinforce_meta;
using skill_meta;
using specializationenhance_meta;
using title_meta;
using transcend_meta;
using vehicle_meta;

namespace Ardo;

/// <summary>A player of level 24 opens the character window, edits the introduction and chooses a title.</summary>
public sealed class CharacterTitleFlowTests : FighterPlayer
{
    /// <summary>
    /// SOUP is the meta ID of the title, while DEEDS is the index of a tab in the title window.
    /// </summary>
    const int SOUP = 4, DEEDS = 1;

    static CharacterInfoUI_My Page => Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)!;

    static TitleUI Titles => Shown<TitleUI>(eUI_TYPE.TitleMain)!;

    /// <summary>
    /// Searches the grid at each use and gives null if no row holds the title, so callers use ?.
    /// while the list is being filled.
    /// </summary>
    static TitleItemInfo? Soup => Titles.m_ListLayer.m_Grid.Rows.Cast<TitleItemInfo>().FirstOrDefault(row => row.Data.nMetaId == SOUP);

    [Fact]
    public void A_deed_earns_a_title_that_is_taken_worn_and_active()
    {
        // The hunt is passed in as progress because the test itself fights nobody, and the title's
        // reward button is needed further down.
        Character character = Begin((QuestCategory_e.Hunt, 30104, 60));
        PressMenu("what takes its time", DisplayUIType_e.Farm);
        Await("no works yet", () => Ui.IsOpenUI(eUI_TYPE.LifeCondition) && Says("Nothing is under way here."));
        Press("the beds", () => Shown<LifeConditionUI>(eUI_TYPE.LifeCondition)!.m_tabs.GetToggle(1));
        Press("the way to them", () => Shown<LifeConditionUI>(eUI_TYPE.LifeCondition)!.m_btnGo);
        Await("she walks there", () => !Ui.IsOpenUI(eUI_TYPE.LifeCondition) && AutoPlayManager.Instance.GetSpawner(eAUTO_TYPE.SpawnerMove) is not null);
        // The spawner has shown that the walk began. It is stopped here so that she doesn't walk
        // on during the steps that follow.
        AutoPlayManager.Instance.EndAuto();
        Realm.Game!.Do(() => Realm.Game.Wallet.Pay(character, new Price(money_meta.money_type_e.energy, 1)));
        // Equality alone would also hold if both sides were still zero, so the server's value must
        // be above zero, too.
        Await("she knows her energy", () => character.Energy > 0 && EnergyManager.Instance.Energy.Value == character.Energy);

        Press("the portrait", () => Ui.Node.GetAll<CharacterPageButton>(below: true).FirstOrDefault());
        Await("her page", () => Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation) && Says("Level 24"));
        Look("page");

        // The introduction is saved when the window closes.
        Write("her words", () => Page.m_customIntroduce, "Asks first.");
        Press("all values", () => Page.m_objInfo.GetAll<Button>(below: true).First(button => button.Node.Name == "values"));
        Await("the values", () => Page.m_objDetail.Active && Says("Piercing"));
        // The values are a panel inside the page, so this Escape closes only the panel and
        // m_objInfo becomes active again.
        Press("Escape");
        Await("her page again", () => Page.m_objInfo.Active);
        Press("what comes", () => Page.m_objInfo.GetAll<OpensWindow>(below: true).First(way => way.m_window == eUI_TYPE.OpenContentsPreview));
        Await("what comes", () => Ui.IsOpenUI(eUI_TYPE.OpenContentsPreview) && Says("The change of watch"));
        Press("Escape");

        Press("the titles", () => Page.Node.GetAll<OpensContent>(below: true).First(way => way.m_Type == DisplayUIType_e.Title));
        Await("the titles", () => Ui.IsOpenUI(eUI_TYPE.TitleMain));
        Look("titles");
        Press("the deeds", () => Titles.m_Tab.GetToggle(DEEDS));
        Press("the earned one", () => Soup?.m_btnReceive);
        Await("the new title", () => Ui.IsOpenUI(eUI_TYPE.TitleAcheivement) && Says("Smells of Soup"));
        Press("Escape");
        Press("activate", () => Soup?.m_btnApply);
        // Waits for both sides: the server has stored the title as the active one of its type, and
        // the client's row offers to release it.
        Await("it is active", () => character.Get<TitleState>().Active.GetValueOrDefault(TitleType_e.Normal) == SOUP && Soup?.m_btnRelease.Active == true);
        Press("show it", () => Soup?.m_objHave);
        // The second press of a double click doesn't hide the title again.
        for (int frame = 0; frame < 10; frame++) Step();
        Tap(Place(Soup!.m_objHave.Node.Get<UiRect>()!));
        // The worn title is separate from the active one. It must have reached the server's state
        // and also the unit data of the character in the client's world.
        Await("it is worn", () => character.Get<TitleState>().Worn == SOUP && UnitManager.Instance!.PC!.p_UnitData.Title == SOUP);
        Press("Escape");
        // The page was only hidden behind the title window, so it has to come back by itself and
        // show the new title.
        Await("her page, with the title", () => !Ui.IsOpenUI(eUI_TYPE.TitleMain) && Page is { IsHide: false } && Says("Smells of Soup"));
        Press("the way out", () => Page.Node.GetAll<Button>(below: true).First(button => button.Node.Name == "close"));
        Await("the town", () => !Ui.IsOpenUI(eUI_TYPE.TitleMain) && !Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation));
        Await("her words are kept", () => character.Get<ProfileState>().Introduction == "Asks first.");

        // Before a boss quest that is too hard, a button leads to the growth guide.
        quest_data great = Data.MetaTable.Instance.All<quest_data>().MaxBy(row => row.Quest_start_recommended)!;
        // Opens the question directly with the quest of the highest recommended value, so the
        // character needn't get that far in the story.
        Ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(great));
        Press("grow stronger", () => Shown<MainQuestAskUI>(eUI_TYPE.QuestMainAsk)?.m_btnThreeGuide.Get<Button>());
        RowPool<GrowthArea>? Areas() => Shown<GuideGrowUpUI>(eUI_TYPE.GuideGrowUp)?.m_grid;
        // The cast to int? lets FirstOrDefault give null when the area is missing. Without it a
        // missing area would look like a score of 0, and the wait below would end too early.
        int? Steps() => Areas()?.Data.Where(area => area.Area == CharacterGrowSetting.eGROWTH.REINFORCE).Select(area => (int?)area.Score).FirstOrDefault();
        // A row has to be displayed as well, because GoThere takes its button from the first row.
        Await("what helps", () => Steps() is not null && Areas()!.Rows.Any());
        int? before = Steps();
        // After an improvement the guide shows a higher score.
        GoThere();
        // Raises the first worn item by one step on the server, without the client's doing. The
        // guide must then show exactly one more than before.
        Realm.Game.Do(() => character.Items.Find(character.Equips.Values.First())!.ReinforceLevel++);
        Press("Escape");
        Await("it has helped", () => Steps() == before + 1);
        // The close button closes the guide, too, and leads back to the game.
        GoThere();
        Press("the cross", () => Ui.Node.GetAll<MenuCommonFormUI>(below: true).FirstOrDefault()?.m_btnClose);
        Pass(1);
        // The cross must leave neither the hidden guide nor the character page behind.
        Assert.False(Ui.IsOpenUI(eUI_TYPE.GuideGrowUp) || Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation));

        // Leaves the guide by the first usable way of its first row. The guide must be visible
        // when this is called, and is hidden, not closed, afterwards, so that Escape can lead back
        // to it.
        void GoThere()
        {
            Press("the way there", () => Areas()?.Rows.Cast<GuideGrowUpRow>().FirstOrDefault()?.m_btnWays.Find(way => way.DisabledReason == ""));
            Await("the way leads elsewhere", () => Shown<GuideGrowUpUI>(eUI_TYPE.GuideGrowUp) is { IsHide: true });
            // Skips the tutorials of the window.
            for (int quiet = 0; quiet < 60; quiet++)
            {
                // A tutorial restarts the count, so the loop ends only after an unbroken run of
                // quiet frames. Otherwise the next key press could go to the tutorial instead of
                // the window.
                Step();
                if (IsGuided()) quiet = 0;
            }
        }
    }

    /// <summary>The growth guide's best grade must be reachable at each level with the items and skills that exist.</summary>
    [Fact]
    public void The_best_grade_can_be_reached_at_each_level()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // One entry for each slot, so weapon and ring stand here twice. The sums below go over the
        // slots, and the length of 10 multiplies the reinforcement steps.
        EquipType_e[] worn =
        [
            EquipType_e.Weapon, EquipType_e.Weapon, EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Necklace, EquipType_e.Ring,
            EquipType_e.Ring, EquipType_e.Earring, EquipType_e.Bracelet,
        ];
        // The most steps a single item can take: the highest reinforce level plus one for each
        // transcend row. If these were 10 and 5, an item would have 15 steps and the ten slots
        // together 150.
        int steps = data.Rows<reinforce_data>().Values.Max(row => row.Levelinfos!.Max(step => step.Level)) + data.Rows<transcend_data>().Count;
        HashSet<int> ofCallings = [.. data.Rows<changejob_data>().Values.SelectMany(job => job.ExSkillList!).Select(skill => skill.Exskill_meta_id)];
        foreach (characterlevel_data level in data.Rows<characterlevel_data>().Values)
        {
            // Only items that the level may already wear, and whose milestone comes before M999,
            // count towards what is attainable.
            item_data[] things = [.. data.Rows<item_data>().Values.Where(thing => thing.Milestone < Milestone.M999 && thing.Use_limit_level <= level.Meta_id)];
            foreach (character_data who in data.Rows<character_data>().Values.Where(who => who.Open))
            {
                (string Area, int Asked, int Most)[] areas =
                [
                    ("gear", level.Equip, worn.Sum(type => Best(things.Where(thing => thing.Equip_type == type && Fits(thing, who)), Power))),
                    ("steps", level.Reinforce, steps * worn.Length),
                    ("potentials", level.Potential, data.Rows<potential_data>().Values.Sum(own => Math.Min(own.Level_data_list!.Count, level.Meta_id) - 1)),
                    ("jewels", level.Link,
                        worn.Sum(type => Best(things.Where(thing => thing.Item_type == ItemType_e.SocketItem && IsFor(type, thing)), Power))),
                    ("plates", level.SkillPlate, Enumerable.Range((int)EquipType_e.PlateSlot1, 6)
                        .Sum(place => Best(things.Where(thing => (int)thing.Equip_type == place), thing => (int)thing.Grade))),
                    ("skills", level.Skill, Spendable(who, level.Meta_id)),
                    ("pet", level.Pet, data.Rows<pet_data>().Values.Max(pet => pet.Pet_levels!.Count)),
                    ("mount", level.Vehicle, data.Rows<vehicle_data>().Values.Max(mount => mount.Vehicle_upgrades!.Max(star => star.MaxLevel))),
                    ("light", level.Specialization, data.Rows<specializationenhance_data>().Values.Count(light => light.Need_user_level <= level.Meta_id)),
                ];
                // Asked is the level's target and Most the upper bound from the tables. For
                // potentials, a list of 30 entries at level 24 adds min(30, 24) - 1 = 23, as the
                // first entry is the starting point. A target equal to the bound still passes.
                Assert.All(areas, area => Assert.True(area.Asked <= area.Most, $"{who.JobType} {level.Meta_id}: {area}"));
            }
        }

        // DefaultIfEmpty makes the result 0 if no item qualifies, where Max alone would throw.
        static int Best(IEnumerable<item_data> things, Func<item_data, int> worth) => things.Select(worth).DefaultIfEmpty().Max();

        static bool Fits(item_data thing, character_data who) => thing.JobType == who.JobType || thing.JobType == JobType_e.All;

        // A jewel names a group of slots, not a single one, so the slot is mapped to its group
        // first. Necklace, ring, earring and bracelet fall to the last case.
        static bool IsFor(EquipType_e type, item_data jewel) => jewel.EquipgroupType == (type switch
        {
            EquipType_e.Weapon => EquipGroupType_e.Weapon,
            EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes => EquipGroupType_e.Armor,
            _ => EquipGroupType_e.Accessary,
        });

        // An item without an ability row counts as 0.
        int Power(item_data thing) => data.Find<ability_meta.ability_data>(thing.Basic_ability_meta_id)?.Combat_power ?? 0;

        // Returns the largest sum of skill points that can be spent at this level. Skills of a job change are left out, since they only replace others.
        int Spendable(character_data who, int level)
        {
            // Holds every total that can be reached with the skills seen so far. It starts with 0,
            // for spending nothing.
            HashSet<int> sums = [0];
            // Weapon type 0 is ruled out first, or such skills would match a character that has 0
            // as one of its two weapon types.
            foreach (skill_data skill in data.Rows<skill_data>().Values.Where(skill => skill.LevelLimit <= level && !ofCallings.Contains(skill.Meta_id)
                && skill.Weapon_type != 0 && (skill.Weapon_type == who.Weapon_type1 || skill.Weapon_type == who.Weapon_type2)))
            {
                // Running totals for raising one skill, starting with 0 for leaving it alone.
                // Prices of 2 and 3 give the costs 0, 2 and 5.
                List<int> costs = [0];
                // The level requirement is read from the step to be reached, but the price from
                // the step before it. The loop ends at the first step that is out of reach, since
                // steps can't be skipped.
                for (int step = 1; step < skill.SkillLevels!.Count && skill.SkillLevels[step].RequireLevel <= level; step++)
                    costs.Add(costs[^1] + skill.SkillLevels[step - 1].RequireValue1);
                // Combines each total with each cost and drops what exceeds the points available
                // at this level. With totals 0 and 2, costs 0 and 3 and a limit of 4, the totals
                // 0, 2 and 3 remain and 5 is dropped. The set merges equal totals, which keeps it
                // from growing with each combination.
                sums = [.. sums.SelectMany(sum => costs.Select(cost => sum + cost)).Where(sum => sum <= SkillPoints.ForWeapons * level)];
            }
            return sums.Max();
        }
    }

    [Fact]
    public void Every_title_can_be_earned_and_gives_something()
    {
        Realm.Rules.GameData data = Ardo.Realm.Rules.GameData.Load(App.ContentFolder);
        // The units that some spawner list places in the world. A list without spawners adds
        // nothing, but an entry whose spawner row is missing makes the test fail here.
        HashSet<int> living = [.. data.Rows<spawnerList_meta.spawnerList_data>().Values.SelectMany(list => list.Spawners ?? [])
            .Select(entry => data.Find<spawner_meta.spawner_data>(entry.Spawner_meta_id)!.Unit_meta_id)];
        foreach (title_data title in data.Rows<title_data>().Values)
        {
            Assert.True(data.Find<ability_meta.ability_data>(title.Ability_meta_id) is not null, $"{title.Meta_name} gives something");
            if (title.Progress_quest_meta_id == 0)
            {
                // Titles without a quest come from rankings.
                Assert.Contains(data.Rows<reward_meta.reward_data>().Values,
                    row => (row.Reward_type_value_list ?? []).Any(reward => reward.Type == RewardType_e.title && reward.Value == title.Meta_id));
                continue;
            }
            quest_data deed = data.Find<quest_data>(title.Progress_quest_meta_id)!;
            // The quest's own basic reward must hand out this very title, otherwise finishing the
            // deed wouldn't earn it.
            Assert.Contains(data.Find<reward_meta.reward_data>(deed.Reward_meta_id_basic)!.Reward_type_value_list,
                reward => reward.Type == RewardType_e.title && reward.Value == title.Meta_id);
            // Joins the listed objectives with the main one. An ID of 0 names no unit and is left
            // out, as it could never be among the living.
            IEnumerable<int> foes = (deed.Objective_list1 ?? []).Select(other => other.Objective_meta_id).Append(deed.Objective_meta_id1)
                .Where(unit => unit != 0);
            // Only hunting quests depend on spawned units, so other kinds pass at once. For a
            // hunt, a single foe that no spawner places is enough to fail.
            Assert.True(deed.Objective_type1 is not (QuestCategory_e.Hunt or QuestCategory_e.HuntGroup) || foes.All(living.Contains),
                $"{title.Meta_name} asks for somebody who lives somewhere");
        }
    }
}
