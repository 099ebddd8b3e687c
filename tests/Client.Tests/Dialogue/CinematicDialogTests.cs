/*
 * Plays scripted dialogues in the real panel and checks what a player sees and when the dialogue
 * ends. The constructor sets up texts and tables, loads the panel under the UI manager and
 * registers a delegate that counts the ends in m_ended. A test then starts a dialogue by Set and
 * goes on by Touch, by waiting or by SetAllSkip. After the end the panel is inactive but can be
 * set again.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Schema;
using Ardo.Ui;
using cinema_meta;
using dialogue_meta;

namespace Ardo.Dialogue;

/// <summary>The panel for the dialogue of a scripted scene. Its second line has two pages.</summary>
public class CinematicDialogTests : GameHost
{
    /// <summary>
    /// The index is the text's ID: 1 and 2 are speakers, 3 to 5 are lines whose Meta_id is the same
    /// number.
    /// </summary>
    static readonly string[] s_texts = ["", "Hedda", "Tick", "Good day.", "One page.[%o_]Another page.", "Well."];

    readonly CinematicDialogUI m_panel;
    int m_ended;

    public CinematicDialogTests()
        : base(patched: true)
    {
        LocalText.Translate = id => s_texts[id];
        // No line has the ID 99. The first dialogue passes over it, and the second has nothing
        // else to say.
        MetaTable.Instance.With(
            new cinema_data { Meta_id = 1, Dialogues = [3, 99, 4, 5] }, new cinema_data { Meta_id = 2, Dialogues = [99] },
            Line(3, 1, ImagePosition_e.LEFT), Line(4, 2, ImagePosition_e.RIGHT), Line(5, 2, ImagePosition_e.RIGHT));
        Node scene = RuntimeObjectManager.Instance!.Instantiate<Node>("bundle/ui/dialog/cinematic_dialog", usePatch: true)!;
        scene.SetParent(UIManager.Instance!.Node, keepWorld: false);
        m_panel = scene.Get<CinematicDialogUI>()!;
        m_panel.SetEndDelegate(() => m_ended++);
    }

    /// <summary>
    /// The description begins with a colour mark, which is cut off here.
    /// </summary>
    string Said => $"{m_panel.m_lbNpcName.Text}: {m_panel.m_lbDescription.Text["[FFF3D6]".Length..]}";

    [Fact]
    public void EachTouchWritesThePageOutOrTurnsIt()
    {
        m_panel.Set(1);
        Assert.Equal("Hedda: Good day.", Said);
        // The label holds the whole page at once, so the mark is what tells whether the page has
        // been written out.
        Assert.False(m_panel.m_objNextMark.Active);
        foreach (string next in (string[])["Tick: One page.", "Tick: Another page.", "Tick: Well."])
        {
            Touch();
            // The first touch completes the page and the second turns it, so each page takes two.
            Assert.True(m_panel.m_objNextMark.Active);
            Touch();
            Assert.Equal((next, false), (Said, m_panel.m_objNextMark.Active));
        }
        // The speaker on the right is bright, the listener on the left isn't.
        Pass(1);
        // The last page has been written out by itself in this second, so a single touch now ends
        // the dialogue.
        Assert.True(m_panel.m_objNextMark.Active);
        Assert.Equal(Color.White, m_panel.m_unitItem_r.m_texImage.Color);
        Assert.NotEqual(Color.White, m_panel.m_unitItem_l.m_texImage.Color);
        Touch();
        Assert.Equal((1, false), (m_ended, m_panel.Node.Active));
    }

    [Fact]
    public void ADialogueWithoutLinesEndsAtOnceAndASkippedOneToo()
    {
        m_panel.Set(2);
        Assert.Equal((1, false), (m_ended, m_panel.Node.Active));
        m_panel.Set(1);
        Pass(0.2f);
        m_panel.SetAllSkip();
        Assert.Equal((2, false), (m_ended, m_panel.Node.Active));
    }

    static dialogue_data Line(int id, int speaker, ImagePosition_e side) =>
        new() { Meta_id = id, Meta_name_localkey = id, Npc_name_localkey = speaker, ImagePosition = side, FaceImage = "nobody" };

    void Touch() => m_panel.m_btn_touch.OnClick();
}
