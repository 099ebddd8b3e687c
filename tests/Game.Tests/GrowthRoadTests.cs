/*
 * Follows titles from two sides. The first test plays one character through her windows and
 * compares the screen with her Character object on the server, which the test can read because
 * both run in one process. The second opens no client: it loads the game's data and checks for
 * each title that it has an ability, that a reward grants it, and that hunting deeds ask for units
 * that are placed somewhere. In the first test the order matters, since Page and Titles can be
 * used only while their windows are open.
 */
using Ardo.Items;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using title_meta;

namespace Ardo;

/// <summary>A fighter of level 24 looks at herself: from her portrait to the titles that her deeds have earned.</summary>
public sealed class GrowthRoadTests : FighterPlayer
{
    /// <summary>
    /// SOUP is the id of a title, DEEDS the position of a tab in the title window.
    /// </summary>
    const int SOUP = 4, DEEDS = 1;

    static CharacterInfoUI_My Page => Shown<CharacterInfoUI_My>(eUI_TYPE.ShowMyInforMation)!;

    static TitleUI Titles => Shown<TitleUI>(eUI_TYPE.TitleMain)!;

    /// <summary>
    /// Null while the list has no row for this title, for example before the right tab is chosen.
    /// Press and Await then try again in the next frame.
    /// </summary>
    static TitleItemInfo? Soup => Titles.m_ListLayer.m_Grid.Rows.Cast<TitleItemInfo>().FirstOrDefault(row => row.Data.nMetaId == SOUP);

    [Fact]
    public void A_deed_earns_a_title_that_is_taken_worn_and_active()
    {
        Character character = Begin((QuestCategory_e.Hunt, 30104, 60));
        PressMenu("what takes its time", DisplayUIType_e.Farm);
        Await("no works yet", () => Ui.IsOpenUI(eUI_TYPE.LifeCondition) && Says("Nothing is under way here."));
        Press("Escape");
        Realm.Game!.Do(() => Realm.Game.Purse.Pay(character, new Price(money_meta.money_type_e.energy, 1)));
        // Without the check for more than 0, two zeros would count as equal before the client has
        // learned anything.
        Await("she knows her energy", () => character.Energy > 0 && EnergyManager.Instance.Energy.Value == character.Energy);

        Press("the portrait", () => Ui.Node.GetAll<CharacterPageButton>(below: true).FirstOrDefault());
        Await("her page", () => Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation) && Says("Level 24"));
        Look("page");

        // What others read is kept when the page closes.
        Write("her words", () => Page.m_customIntroduce, "Asks first.");
        Press("all values", () => Page.m_objInfo.GetAll<Button>(below: true).First(button => button.Node.Name == "values"));
        // The values are a second page inside the same window, so Escape leads back to the first
        // page here and doesn't close the window.
        Await("the values", () => Page.m_objDetail.Active && Says("Piercing"));
        Press("Escape");
        Await("her page again", () => Page.m_objInfo.Active);
        Press("what comes", () => Page.m_objInfo.GetAll<OpensWindow>(below: true).First(way => way.m_window == eUI_TYPE.OpenContentsPreview));
        Await("what comes", () => Ui.IsOpenUI(eUI_TYPE.OpenContentsPreview) && Says("The change of watch"));
        Press("Escape");

        Press("the titles", () => Page.Node.GetAll<OpensContent>(below: true).First(way => way.m_Type == DisplayUIType_e.Title));
        Await("the titles", () => Ui.IsOpenUI(eUI_TYPE.TitleMain));
        Look("titles");
        // The rows have to be those of this tab before the title's row can be found.
        Press("the deeds", () => Titles.m_Tab.GetToggle(DEEDS));
        Press("the earned one", () => Soup?.m_btnReceive);
        Await("the new title", () => Ui.IsOpenUI(eUI_TYPE.TitleAcheivement) && Says("Smells of Soup"));
        Press("Escape");
        Press("activate", () => Soup?.m_btnApply);
        // Checks both sides: the server has the title as the active one of its type, and the row
        // now offers to release it. If no title of that type is active, the lookup gives 0, which
        // isn't SOUP.
        Await("it is active", () => character.Of<OwnTitles>().Active.GetValueOrDefault(TitleType_e.Normal) == SOUP && Soup?.m_btnRelease.Active == true);
        Press("show it", () => Soup?.m_objHave);
        // Worn is separate from Active: the first is the title that is shown with her character,
        // so the client's own unit has to carry it, too.
        Await("it is worn", () => character.Of<OwnTitles>().Worn == SOUP && UnitManager.Instance!.PC!.p_UnitData.Title == SOUP);
        Press("Escape");
        // Her page is still there after the titles close, but it may be hidden at first, so being
        // open isn't enough.
        Await("her page, with the title", () => !Ui.IsOpenUI(eUI_TYPE.TitleMain) && Page is { IsHide: false } && Says("Smells of Soup"));
        Press("the way out", () => Page.Node.GetAll<Button>(below: true).First(button => button.Node.Name == "close"));
        Await("the town", () => !Ui.IsOpenUI(eUI_TYPE.TitleMain) && !Ui.IsOpenUI(eUI_TYPE.ShowMyInforMation));
        // Read from the server's character, not from the input field, so it proves that the text
        // has arrived there.
        Await("her words are kept", () => character.Of<OwnProfile>().Introduction == "Asks first.");
    }

    [Fact]
    public void Every_title_can_be_earned_and_gives_something()
    {
        Realm.Rules.GameData data = Ardo.Realm.Rules.GameData.Load(App.ContentFolder);
        // Collects the units that a spawner list really places: list, entry, spawner, unit. A
        // spawner that is on no list doesn't count.
        HashSet<int> living = [.. data.Rows<spawnerList_meta.spawnerList_data>().Values.SelectMany(list => list.Spawners ?? [])
            .Select(entry => data.Find<spawner_meta.spawner_data>(entry.Spawner_meta_id)!.Unit_meta_id)];
        foreach (title_data title in data.Rows<title_data>().Values)
        {
            Assert.True(data.Find<ability_meta.ability_data>(title.Ability_meta_id) is not null, $"{title.Meta_name} gives something");
            // A title with quest 0 has no deed behind it, so at least one reward row anywhere has
            // to grant it.
            if (title.Progress_quest_meta_id == 0)
            {
                // No deed of one's own, but a place on a board brings it.
                Assert.Contains(data.Rows<reward_meta.reward_data>().Values,
                    row => (row.Reward_type_value_list ?? []).Any(reward => reward.Type == RewardType_e.title && reward.Value == title.Meta_id));
                continue;
            }
            quest_data deed = data.Find<quest_data>(title.Progress_quest_meta_id)!;
            // The deed's own basic reward has to grant exactly this title; a title from some other
            // reward wouldn't do.
            Assert.Contains(data.Find<reward_meta.reward_data>(deed.Reward_meta_id_basic)!.Reward_type_value_list,
                reward => reward.Type == RewardType_e.title && reward.Value == title.Meta_id);
            // Joins the further objectives with the main one and drops empty places: a list of 7
            // and 0 with the main id 5 gives 7 and 5.
            IEnumerable<int> foes = (deed.Objective_list1 ?? []).Select(other => other.Objective_meta_id).Append(deed.Objective_meta_id1)
                .Where(unit => unit != 0);
            // Only the two kinds of hunt name units, so other deeds pass at once. For a hunt each
            // of the units has to live somewhere, not just one.
            Assert.True(deed.Objective_type1 is not (QuestCategory_e.Hunt or QuestCategory_e.HuntGroup) || foes.All(living.Contains),
                $"{title.Meta_name} asks for somebody who lives somewhere");
        }
    }
}
