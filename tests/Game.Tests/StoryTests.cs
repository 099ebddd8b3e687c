using Ardo.Quests;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Ui;
using questInfo_meta;
using quest_meta;

namespace Ardo;

/// <summary>Plays the main quests of the first chapter with all dialogues and rewards.</summary>
public sealed class StoryTests : GamePlayer
{
    [Fact]
    public void The_first_chapter_leads_from_talk_to_talk()
    {
        GameData data = GameData.Load(App.ContentFolder);
        // Objectives are reported directly to the server here, which gives no experience, so no quest may need a level.
        foreach (quest_data quest in data.Rows<quest_data>().Values) quest.Min_level = 1;
        quest_data[] chapter = [.. data.Rows<questInfo_data>()[1].Quest_lists.Select(entry => data.Find<quest_data>(entry.Quest_meta_id)!)];
        StartRealm(settings => settings with { Data = data });
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        foreach (quest_data quest in chapter)
        {
            Listen($"the start of \"{quest.Meta_name}\"");
            AwaitText(quest.Objective_string1);
            Do(quest);
            Listen($"the end of \"{quest.Meta_name}\"");
            // The key that turns the dialogue's pages also closes the reward window, but not before the player has had time to see it.
            Await("the reward", () => Ui.IsOpenUI(eUI_TYPE.QuestReward));
            Press("Space");
            Assert.True(Ui.IsOpenUI(eUI_TYPE.QuestReward));
            Pass(1);
            Press("Space");
            Await("that it is seen", () => QuestManager.IsComplete(quest.Meta_id), atMost: 3);
        }
        Listen("the next chapter");
        Assert.True(QuestManager.IsComplete(chapter[^1].Meta_id));
    }

    void Do(quest_data quest) => Realm.Game!.Do(() =>
    {
        Avatar avatar = Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!;
        Realm.Game.ReportDeed(avatar, quest.Objective_type1, quest.Objective_meta_id1, quest.Objective_count1);
    });

    /// <summary>Reads all pages of a dialogue, and chooses the first answer to each question.</summary>
    void Listen(string talk)
    {
        Await(talk, () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        for (int page = 0; Ui.IsOpenUI(eUI_TYPE.Dialog); page++)
        {
            Assert.True(page < 100, $"{talk} doesn't end");
            Press("Enter");
        }
    }
}
