using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>One way to more experience, with a button that leads there.</summary>
public sealed class ExperienceSourceRow : Row<ExperienceSource>
{
    const int JOURNAL = 85063, FIGHT = 85071;

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbNote = null!, m_lbGo = null!;

    protected override void Show(ExperienceSource way)
    {
        m_sprIcon.SpriteName = way.Sign;
        (m_lbName.Text, m_lbNote.Text) = (way.Name, way.Note);
        m_lbGo.Text = LocalizeText.Translation(way.Journal != 0 ? JOURNAL : FIGHT);
    }

    /// <summary>From the journal one goes out into the world, and nothing must stand in the way there.</summary>
    [Bound]
    void OnClickGo()
    {
        UIManager.Instance?.Close(eUI_TYPE.GuideLevelUp);
        if (Data.Journal == 0) AutoPlayManager.Instance.Hunt();
        else UIManager.Instance?.Open(eUI_TYPE.QuestJournal, new QuestJournalParam(0, Data.Journal));
    }
}
