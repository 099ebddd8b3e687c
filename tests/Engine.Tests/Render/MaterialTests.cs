/*
 * Checks which values a material keeps when its shader changes, and when two renderers share a
 * material or part ways.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class MaterialTests : TestHost
{
    [Fact]
    public void ValuesSurviveAnotherShaderAndUnknownOnesAreIgnored()
    {
        var material = new Material("us/cha_mobile_diff_vertexlit");
        material.Set("_AmbientAndLightMapShadow", new Vector4(.1f, .2f, .3f, .4f));
        // The shader doesn't know this name, so Set drops the value without throwing and Has stays
        // false.
        material.Set("_NoSuchThing", 5f);
        Assert.False(material.Has("_NoSuchThing"));

        material.Shader = "us/cha_mobile_diff_custom_vertexlit";

        Assert.Equal(new Vector4(.1f, .2f, .3f, .4f), material.Get<Vector4>("_AmbientAndLightMapShadow"));
        Assert.Equal(1, material.Get<float>("_Alpha")); // the new shader's default
    }

    [Fact]
    public void TheFirstUseOfAnOwnMaterialCopiesTheSharedOne()
    {
        var shared = new Material("character") { Name = "coat" };
        var (a, b) = (new Node("a").Add<MeshRenderer>(), new Node("b").Add<MeshRenderer>());
        a.SharedMaterial = b.SharedMaterial = shared;

        // Reading Material gives a its own copy before the value is set, so shared and b keep 0.
        // Setting shared to 2 afterwards reaches b but no longer a.
        a.Material.Set("_HitPower", 1f);

        Assert.Equal("coat (Instance)", a.Material.Name);
        Assert.Same(a.Material, a.Material);
        Assert.Equal(0, b.SharedMaterial.Get<float>("_HitPower"));
        shared.Set("_HitPower", 2f);
        Assert.Equal((1, 2), (a.Material.Get<float>("_HitPower"), b.SharedMaterial.Get<float>("_HitPower")));
    }
}
