/*
 * Shows score and fever gauge for DungeonSpecialUI, and is the base of the experience display.
 * Initialize hides the component until Show is called at the start of the run. Gauge messages fill
 * the bar; FeverStart then lets it run empty over the fever time.
 */
using Ardo.Data;

namespace Ardo.Content;

/// <summary>Shows the collected gold up to its limit, and the fever gauge.</summary>
public class DungeonSpecialUI_Score : Component
{
    const int CARRY = 21942;

    public Bar m_progressFever = null!;

    /// <summary>Lit during the fever time.</summary>
    public Node m_objFever = null!;

    public Label m_lbScore = null!;

    Routine? m_coWaitForFeverTime;
    int m_limitGold;

    public virtual string StartText => LocalizeText.Translation(CARRY);

    protected static Dungeon dungeonData => DataManager.Instance.Access<Dungeon>();

    protected static int Full => dungeonData.DungeonMeta?.Start_fever_gauge ?? 0;

    public virtual void Initialize()
    {
        Node.Active = m_objFever.Active = false;
        m_progressFever.Value = 0;
        // Must be set before UpdateScore, which caps the gold with it.
        m_limitGold = dungeonData.DungeonStepMeta?.Max_gain_gold ?? 0;
        UpdateScore(0);
    }

    public void Show() => Node.Active = true;

    /// <summary>
    /// A maximum of 0 gives an empty bar instead of a division by zero; 150 of 200 gives 0.75.
    /// </summary>
    public virtual void UpdateFeverGauge(int score) => m_progressFever.Value = Full == 0 ? 0 : (float)score / Full;

    public virtual void UpdateScore(int score) =>
        m_lbScore.Text = $"{UiFormat.Number(Math.Min(score, m_limitGold))}[c1b088ff]/{UiFormat.Number(m_limitGold)}[-]";

    public virtual void FeverStart(int feverTimeMs)
    {
        // Otherwise two countdowns would write to the same bar.
        m_coWaitForFeverTime?.Stop();
        m_coWaitForFeverTime = StartRoutine(coWaitForFeverTime(feverTimeMs * 0.001f));
    }

    /// <summary>
    /// Drains the bar by wall time: with 10 seconds, it stands at 0.6 after 4. A time of 0 skips
    /// the loop and clears the bar at once.
    /// </summary>
    IEnumerator coWaitForFeverTime(float time)
    {
        m_objFever.Active = true;
        double end = Clock.WallTime + time;
        for (double left = time; left > 0; left = end - Clock.WallTime)
        {
            m_progressFever.Value = (float)left / time;
            yield return null;
        }
        m_progressFever.Value = 0;
        m_objFever.Active = false;
    }
}
