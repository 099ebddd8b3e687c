/*
 * Copies the sample button for each scene and, on a click, replaces the scene on the stage; `Fill`
 * has to run first and shows the first scene itself.
 */
namespace Ardo.Gallery;

/// <summary>Lists the scenes and starts the one that is clicked.</summary>
[Needs(typeof(Panel))]
public sealed class SceneList : Component
{
    public Button m_open = null!, m_sample = null!;
    public Sprite m_list = null!;
    public Grid m_grid = null!;

    Node? m_stage;
    Scene? m_shown;

    public void Fill(IReadOnlyList<Scene> scenes, Node ui)
    {
        foreach (Scene scene in scenes)
        {
            Button button = m_sample.Copy(m_grid.Node);
            button.Node.GetBelow<Label>(inactive: true)!.Text = scene.Name;
            button.Clicked.Add(() => Show(scene, ui));
            button.Active = true;
        }
        m_grid.Reposition();
        // Keeps the list above the windows that scenes open.
        Node.Get<Panel>()!.Depth = 10_000;
        if (scenes.Count > 0) Show(scenes[0], ui);
    }

    [Bound]
    public void Toggle() => m_list.Active = !m_list.Active;

    void Show(Scene scene, Node ui)
    {
        // The old scene clears up what it made outside its stage before that stage is destroyed
        // and a new one is built.
        m_shown?.Clear(ui);
        m_stage.Live()?.Destroy(now: true);
        m_shown = scene;
        m_stage = new("stage", ui) { Layer = ui.Layer };
        scene.Build(m_stage);
    }
}
