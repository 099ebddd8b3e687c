using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Shows a way to gain experience, with a button to start.</summary>
public sealed class ExperienceSourceRow : Row<ExperienceSource>
{
    const int JOURNAL = 85063, FIGHT = 85071, GO_IN = 52029;

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbNote = null!, m_lbGo = null!;

    protected override void Show(ExperienceSource way)
    {
        m_sprIcon.SpriteName = way.Sign;
        (m_lbName.Text, m_lbNote.Text) = (way.Name, way.Note);
        m_lbGo.Text = LocalizeText.Translation(way.Journal != 0 ? JOURNAL : way.Dungeon is not null ? GO_IN : FIGHT);
    }

    /// <summary>Opens the journal or the dungeon window, or starts automatic hunting. This window closes first, because it would cover the game.</summary>
    [Bound]
    void OnClickGo()
    {
        UIManager.Instance?.Close(eUI_TYPE.GuideLevelUp);
        if (Data.Dungeon is { } dungeon) UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(dungeon.Type, dungeon.Meta_id));
        else if (Data.Journal == 0) AutoPlayManager.Instance.Hunt();
        else UIManager.Instance?.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, Data.Journal));
    }
}
