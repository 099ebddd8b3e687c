/*
 * Begin puts an actor at the player's position, or at the default position without a player, and
 * gives it a character figure. Actor and camera are linked both ways: the camera targets the
 * actor, and SimpleMove takes its walking direction from the camera. Update then reads Speed and
 * Moves from SimpleMove to set the label and the clip.
 */
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Lets a developer walk a character model through the zone and look at it from all sides.</summary>
public sealed class ObserveManager : TestScene
{
    const string RUN = "run_normal";
    const float FADE = 0.15f;

    public Label m_lbSpeed = null!;
    public Button m_btnFaster = null!, m_btnSlower = null!;

    SimpleMove m_Actor = null!;
    ClipPlayer? m_clips;

    protected override void Begin()
    {
        Vector3 place = UnitManager.Instance?.PC?.p_Transform.Position ?? default;
        m_Actor = new Node("actor", Stage) { Position = place }.Add<SimpleMove>();
        PlayerView? figure = PlayerView.GetPlayerView(null, m_Actor.Node, null);
        figure?.SetMy(bViewSystemCostume: true, LayerSet: false);
        m_clips = figure?.p_objModel?.GetBelow<ClipPlayer>();

        ObserveCamera camera = new Node("Camera", Stage) { Position = place }.Add<ObserveCamera>();
        camera.SetTarget(m_Actor.Node);
        m_Actor.SetCamera(camera.Node);
        Show(camera.Node.Add<Camera>());

        m_btnFaster.Clicked.Add(() => m_Actor.ChangeSpeed(1));
        m_btnSlower.Clicked.Add(() => m_Actor.ChangeSpeed(-1));
    }

    protected override void Update()
    {
        m_lbSpeed.Text = FormattableString.Invariant($"Actor Speed: {m_Actor.Speed}");
        string clip = m_Actor.Moves ? RUN : PlayerView.ANIM_IDLE;
        // The fade starts only if the wanted clip isn't playing yet; otherwise it would be started
        // again in each frame.
        if (m_clips.Live() is { } clips && !clips.IsPlaying(clip)) clips.CrossFade(clip, FADE);
    }
}
