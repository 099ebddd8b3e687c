namespace Ardo.Ui;

/// <summary>A label for the world: its shadow or outline lies behind the letters, and the nearest label is drawn last.</summary>
public sealed class UICustomLabel : Label
{
    const float EFFECT_DEPTH = 0.5f;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UIManager.Instance?.AddCustomLabel(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UIManager.Instance?.RemoveCustomLabel(this);
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        int start = verts.Count;
        base.OnFill(verts, uvs, cols);
        if (Effect == LabelEffect.None) return;
        for (int i = start; i < start + ((verts.Count - start) / 2); i++) verts[i] += new Vector3(0, 0, EFFECT_DEPTH);
    }
}
