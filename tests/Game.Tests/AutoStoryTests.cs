using Ardo.Auto;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Rules;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using questInfo_meta;

namespace Ardo;

/// <summary>One press of a button, and the character plays the story while its player looks on.</summary>
public sealed class AutoStoryTests : GamePlayer
{
    const float LONGEST = 2400;

    readonly TestClock m_clock = new();
    StreamWriter? m_log;

    [Fact]
    public void One_press_plays_the_first_chapter()
    {
        GameData data = GameData.Load(App.ContentFolder);
        StartRealm(settings => settings with { Data = data, Clock = m_clock });
        m_clock.Settle = Realm.Settle;
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", () => GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && UnitManager.Instance?.PC is not null);
        HearOut();
        Press("the button", () => Ui.Node.GetBelow<InGameInfoAutoButton>()?.m_btnAuto);
        m_log = new("/tmp/auto/run.log") { AutoFlush = true };
        int last = data.Rows<questInfo_data>()[1].Quest_lists[^1].Quest_meta_id;
        float passed = 0;
        for (; !QuestManager.IsComplete(last) && passed < LONGEST; passed += Frame)
        {
            if ((int)(passed / Frame) % 40 == 0) Note(passed);
            Step();
            if (!AutoPlayManager.Instance.IsAutoQuest() && passed > 20) { Note(passed); break; }
        }
        Assert.True(QuestManager.IsComplete(last));
    }

    void Note(float passed)
    {
        PCController? pc = UnitManager.Instance?.PC;
        Quest.QuestElement? quest = QuestHandler.MainQuestInfo;
        m_log!.WriteLine($"{passed:0} z{DataManager.Instance.Access<Data.World>().ZoneMetaID} {pc?.p_Transform.Position:0.0} hp{pc?.p_UnitData.HealthPercent:0.00} L{pc?.p_UnitData.Level} P{Ardo.Items.InventoryManager.GetPotionItems(item_meta.EquipType_e.PotionRecovery).Sum(i => i.Count)} {pc?.p_UnitState.CurrentState} "
            + $"{AutoPlayManager.Instance.GetAutoType()} f{AutoPlayManager.Instance.IsAutoQuest()} q{quest?.MetaId} {string.Join('/', quest?.StateCollect.Select(s => s.Count) ?? [])} t:{pc?.p_TargetProcessor.p_Target?.p_UnitData.UnitMetaData.Meta_id} {string.Join(" | ", Texts.Where(t => t.Length > 12).Take(3))}");
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        m_clock.Advance(TimeSpan.FromSeconds(seconds));
    }
}
