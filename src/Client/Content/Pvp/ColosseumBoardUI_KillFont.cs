/*
 * Shows one line of text in a team's colour, plays its tweens and hides itself again. Both public
 * methods build a translated text and leave colour and timing to Show.
 */
using Ardo.Data;

namespace Ardo.Content;

/// <summary>A short notice about several kills in a row, or about an assist of the player.</summary>
public sealed class ColosseumBoardUI_KillFont : Component
{
    const float NOTICE_FLOATING_DURATION = 2;
    const int IN_A_ROW = 22224, HELPED = 22226;

    public Label m_lbName = null!;

    public void ShowNotice(string nickname, bool blue, int chain)
    {
        // A chain of 1 is a single kill and shows nothing.
        if (chain >= 2) Show(LocalizeText.Translation(IN_A_ROW, Label.Escape(nickname), chain), blue);
    }

    public void ShowAssistNotice(string nickname, bool blue) => Show(LocalizeText.Translation(HELPED, Label.Escape(nickname)), blue);

    void Show(string words, bool blue)
    {
        m_lbName.Text = words;
        m_lbName.Color = blue ? ConfigData.UIColor.COLOR_BLUE_TEAM : ConfigData.UIColor.COLOR_RED_TEAM;
        Node.Active = true;
        // Cancels the pending hiding of an earlier notice, which would otherwise cut this one
        // short.
        StopRoutines();
        WidgetTween.Replay(Node);
        After(NOTICE_FLOATING_DURATION, () =>
        {
            List<WidgetTween> tweens = Node.GetAll<WidgetTween>();
            tweens.ForEach(tween => tween.PlayReverse());
            // Waits for the longest tween. Max throws on an empty list, so the node needs at least
            // one.
            After(tweens.Max(tween => tween.Duration), () => Node.Active = false);
        });
    }

    protected override void OnCreated() => Node.Active = false;
}
