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
        bool outlined = Effect is LabelEffect.Outline or LabelEffect.Outline8;
        Print(verts, uvs, cols, outlined ? Effect : LabelEffect.None);
        if (Effect == LabelEffect.Shadow) ApplyShadow(verts, uvs, cols, start, verts.Count, 0, -EffectDistance, EFFECT_DEPTH);
        if (!outlined) return;
        // An outline is one thicker picture of each letter, not eight copies.
        for (int i = start; i < start + ((verts.Count - start) / 2); i++) verts[i] += new Vector3(0, 0, EFFECT_DEPTH);
    }

    /// <summary>Repeats these corners at the end, and turns the first ones into their shadow.</summary>
    public void ApplyShadow(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, int start, int end, float x, float y, float z)
    {
        for (int i = start; i < end; i++)
        {
            verts.Add(verts[i]);
            uvs.Add(uvs[i]);
            cols.Add(cols[i]);
            verts[i] += new Vector3(x, y, z);
            cols[i] = EffectColor with { A = EffectColor.A * cols[i].A };
        }
    }
}
