namespace Ardo.Ui;

/// <summary>A label for texts in the world. Its shadow or outline is drawn behind the letters, and near labels are drawn over far ones.</summary>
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
        // The first half of the vertices is the outline: one larger copy per letter.
        for (int i = start; i < start + ((verts.Count - start) / 2); i++) verts[i] += new Vector3(0, 0, EFFECT_DEPTH);
    }

    /// <summary>Appends a copy of these vertices and turns the originals into the shadow, so that the shadow is drawn first.</summary>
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
