/*
 * Checks how template files become objects: members, references, includes with changes, bound
 * events, and the messages for mistakes. Wheel, Cart and Station are the content classes that the
 * templates fill, and Cart writes what happens to it into the static list Heard. A typical test
 * writes a file, loads it through Assets, sometimes copies it, and then compares members and
 * Heard. The constructor clears the list and writes vehicles/Cart, which several tests include or
 * refer to.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Assets;

using Assets = Engine.Assets;

public class Wheel : Component
{
    [Authored] public float Size = 1;
}

/// <summary>
/// Through the Requires attribute a Cart brings a Wheel to its object even if the file names none,
/// which the first template test relies on. Its members cover the kinds a file can fill: text,
/// component, object, list and event.
/// </summary>
[Requires(typeof(Wheel))]
public class Cart : Component, IAuthoredCallbacks
{
    /// <summary>
    /// Shared by the carts of several test classes, hence cleared before a test reads it.
    /// </summary>
    public static readonly List<string> Heard = [];

    [Authored] public string Load = "";
    [Authored] public Wheel? Front;
    [Authored] public SceneObject? Horse;
    [Authored] public Cart? Trailer;
    [Authored] public List<Station> Stations = [];
    [Authored] public BoundEvent Left { get; private set; } = new();
    [Authored] public BoundEvent<float> Moved { get; private set; } = new();
    /// <summary>
    /// Counts the runs of AfterLoad, so that a second run on the same cart would be noticed.
    /// </summary>
    public int Loads { get; private set; }

    public void BeforeSave() { }
    public void AfterLoad() => Loads++;

    public void Say(string word) => Heard.Add($"{SceneObject.Name} says {word}");
    public void Stop() => Heard.Add($"{SceneObject.Name} stops");
    /// <summary>
    /// The second parameter has a default, so an event can bind this method with a single number.
    /// </summary>
    public void Roll(float way, bool fast = true) => Heard.Add($"{SceneObject.Name} rolls {way} {fast}");
    public void Tow(Cart other) => Heard.Add($"{SceneObject.Name} tows {other.SceneObject.Name}");

    protected override void WhenCreated() => Heard.Add($"{SceneObject.Name} created");
}

/// <summary>
/// A plain class and no component, written as JSON inside an attribute. Its references follow the
/// same "#Name" notation.
/// </summary>
public class Station
{
    [Authored] public string Key = "";
    [Authored] public SceneObject? Place;
    [Authored] public EngineObject? Part;
}

public class TemplateTests : ContentFixture
{
    public TemplateTests()
    {
        Cart.Heard.Clear();
        // The type of the member decides what "#Small" means: for Front it is the Wheel on that
        // object, for a SceneObject member such as Horse the object itself. Part is declared as
        // EngineObject, which leaves the choice open, so the file says "#Small.Wheel".
        Write("templates/vehicles/Cart.xml", """
            <object name="Cart" tag="Wood" layer="3" position="1 2 3" scale="2">
              <!-- The wheel in front is the third below the axle. -->
              <Cart Load="hay" Front="#Small" Horse="#Horse" Stations='[ { "Key": "A", "Place": "#Axle", "Part": "#Small.Wheel" } ]'/>
              <object name="Axle"><object name="Small"><Wheel Size="0.5" is-enabled="false"/></object></object>
              <object name="Horse" active="false"/>
            </object>
            """);
    }

    [Fact]
    public void A_template_stands_outside_of_scenes_with_its_members_filled_and_no_hooks_run()
    {
        var cart = Assets.Load<Cart>("vehicles/Cart")!;
        // Gives hooks the time to run, so that the empty list at the end means something.
        Host.Step(2);

        // Loading by another type gives the same template, not a second one.
        Assert.Same(cart.SceneObject, Assets.Load<SceneObject>("vehicles/Cart"));
        Assert.Equal(("Cart", "Wood", 3), (cart.SceneObject.Name, cart.SceneObject.Tag, cart.SceneObject.Layer));
        Assert.Equal(new Vector3(1, 2, 3), cart.Transform.LocalPosition);
        Assert.Equal(new Vector3(2), cart.Transform.LocalScale);
        Assert.Equal("hay", cart.Load);
        Assert.Equal(0.5f, cart.Front!.Size);
        Assert.Same(cart.Front, cart.Stations[0].Part);
        Assert.False(cart.Front.IsEnabled);
        // The file puts no Wheel on the root; it is there because Cart requires it.
        Assert.NotNull(cart.Get<Wheel>());
        Assert.False(cart.Horse!.ActiveSelf);
        Assert.Equal("Axle", cart.Stations[0].Place!.Name);
        Assert.Equal(1, cart.Loads);
        Assert.Empty(Cart.Heard);
    }

    [Fact]
    public void An_included_template_is_changed_and_named_from_outside()
    {
        // A set without a path changes the included root, one with a path an object below it. A
        // component that is there already is changed, like the Wheel, and one that is missing is
        // added, like the Cart on Small. "#First/Small" and "#First/Axle/Small" reach the same
        // object, so steps of the path may be left out.
        Write("templates/Train.xml", """
            <object name="Train">
              <Cart Front="#First/Small" Horse="#First/Axle/Small" Trailer="#Second"/>
              <include template="vehicles/Cart" name="First" layer="0">
                <set><Cart Load="coal" Trailer="#Second"/></set>
                <set path="Small" active="false"><Wheel Size="7"/><Cart/></set>
                <set path="Axle"><object name="Lamp"/></set>
              </include>
              <include template="vehicles/Cart" name="Second"/>
            </object>
            """);

        var train = Assets.Load<Cart>("Train")!;
        var first = train.Transform.Child(0).Get<Cart>()!;

        // The layer given on the include replaces the template's 3, and the tag, which is not
        // given, stays.
        Assert.Equal(("First", 0, "Wood"), (first.SceneObject.Name, first.SceneObject.Layer, first.SceneObject.Tag));
        Assert.Equal("coal", first.Load);
        Assert.Equal("Second", first.Trailer!.SceneObject.Name);
        Assert.Equal("hay", first.Trailer.Load);
        Assert.Same(first.Front, train.Front);
        Assert.Same(first.Front!.SceneObject, train.Horse);
        Assert.Equal(7, first.Front.Size);
        Assert.False(first.Front.SceneObject.ActiveSelf);
        Assert.NotNull(first.Front.Get<Cart>());
        Assert.NotNull(first.Transform.FindChild("Axle/Lamp"));
        // The 7 set on First must reach neither the sibling made from the same template nor the
        // template itself.
        Assert.Equal(0.5f, first.Trailer.Front!.Size);
        Assert.Equal(0.5f, Assets.Load<Cart>("vehicles/Cart")!.Front!.Size);
    }

    [Fact]
    public void Events_call_bound_methods_with_their_constant_or_the_event_s_argument()
    {
        // Roll(2.5) has a constant and ignores what the event brings, whereas the bare Roll under
        // Moved takes the event's argument, the 4 below. "vehicles/Cart" has no # and therefore
        // means a template, not an object of this file.
        Write("templates/Events.xml", """
            <object name="Coach">
              <Cart Left="#Coach.Cart.Say(bye now); #Coach.Cart.Stop; #Coach.Cart.Roll(2.5); #Coach.Cart.Tow(vehicles/Cart); #Coach.SceneObject.SetActive(false)"
                    Moved="#Coach.Cart.Roll; #Coach.Cart.Stop()"/>
            </object>
            """);
        var coach = Assets.Load<Cart>("Events")!;
        // The calls bound in the file survive RemoveAll, as the next line still reaches them.
        coach.Left.RemoveAll();
        coach.Left.Invoke();
        // Left has just switched Coach off, which does not keep Moved from calling it.
        coach.Moved.Invoke(4);

        Assert.Equal(["Coach says bye now", "Coach stops", "Coach rolls 2.5 True", "Coach tows Cart", "Coach rolls 4 True", "Coach stops"], Cart.Heard);
        Assert.False(coach.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Nobody_is_called_while_a_template_or_copy_is_put_together()
    {
        // Changed is bound before IsOn is set, so a setter that raised the event during loading or
        // copying would be heard as "Switch stops".
        Write("templates/Switch.xml", "<object name='Switch'><Cart/><Toggle Changed='#Switch.Cart.Stop' IsOn='true'/></object>");
        Cart.Heard.Clear();
        var copy = EngineObject.Copy(Assets.Load<Toggle>("Switch")!);
        Assert.True(copy.IsOn);
        Assert.Equal(["Switch created"], Cart.Heard);
        // Once the copy is complete, the same setter does raise the event.
        copy.IsOn = false;
        Assert.Equal(["Switch created", "Switch stops"], Cart.Heard);
    }

    [Fact]
    public void What_stands_in_a_template_is_not_at_work()
    {
        Write("templates/Figure.xml", "<object name='Figure'/>");
        Write("templates/Portrait.xml", "<object name='Portrait'><ModelImage Template='Figure'/></object>");
        var portrait = Assets.Load<ModelImage>("Portrait")!;
        // The template builds no model and adds no root to the active scene; the model appears
        // with the copy.
        Assert.False(portrait.IsActiveAndEnabled);
        Assert.Null(portrait.Model);
        Assert.Empty(SceneManager.Active.Roots);
        Assert.NotNull(EngineObject.Copy(portrait).Model);
    }

    /// <summary>
    /// Selected is read while the options are still missing. If it were limited to the options
    /// known at that moment, the 1 would be lost.
    /// </summary>
    [Fact]
    public void A_choice_may_stand_before_its_options()
    {
        Write("templates/Size.xml", "<object name='Size'><Dropdown Selected='1' Options='[\"Small\", \"Large\"]'/></object>");
        Assert.Equal(1, EngineObject.Copy(Assets.Load<Dropdown>("Size")!).Selected);
    }

    [Theory]
    [InlineData("<Cart Front='#Wheel'/>", "Cart.Front: there is no object 'Wheel' in this file")]
    [InlineData("<Cart Trailer='#Last'/>", "Cart.Trailer: '#Last' has no Cart")]
    [InlineData("<Cart Trailer='#Top.Wheel'/>", "Cart.Trailer: '#Top.Wheel' has no Cart")]
    [InlineData("<Cart Front='#Twin'/><object name='Twin'/><object name='Twin'/>", "Cart.Front: several objects of this file are called 'Twin'")]
    [InlineData("<Carts/>", "there is no class 'Carts', did you mean 'Cart'?")]
    [InlineData("<thing/>", "expected an object, an include or a component, found 'thing'")]
    [InlineData("<object lair='1'/>", "'lair': objects have no such attribute, did you mean 'layer'?")]
    [InlineData("<include template='vehicles/Cat'/>", "there is no template 'vehicles/Cat', did you mean 'vehicles/Cart'?")]
    [InlineData("<include template='Wrong'/>", "the template 'Wrong' would include itself")]
    [InlineData("<include template='vehicles/Cart'><set path='Wing'/></include>", "there is no 'Wing' in the template")]
    [InlineData("<Cart Trailer='Plain'/>", "Cart.Trailer: expected the name of a Cart, but 'Plain' is a template without one")]
    [InlineData("<Cart Left='#Top.Cart.Fly'/>", "Cart.Left: Cart has no method 'Fly' without arguments")]
    [InlineData("<Cart Left='#Top.Cart.Roll'/>", "Cart.Left: Cart has no method 'Roll' without arguments")]
    [InlineData("<Cart Left='#Top.Cart.Roll(far)'/>", "Cart.Left: expected a number, found \"far\"")]
    [InlineData("<Cart Left='Top.Stop'/>", "Cart.Left: expected a method like \"#Name.Component.Method(constant)\", found \"Top.Stop\"")]
    public void A_mistake_names_its_line_and_the_rest_of_the_template_stays(string content, string expected)
    {
        // Needed by the case that names a template without a Cart.
        Write("templates/Plain.xml", "<object name='Plain'/>");
        // The good Cart before the mistake and Last after it show that reading goes on past the
        // faulty line.
        Write("templates/Wrong.xml", $"<object name='Top'>\n<Cart Load='hay'/>\n{content}\n<object name='Last'/></object>");
        Host.Expect("Wrong.xml");

        var template = Assets.Load<Cart>("Wrong")!;

        Assert.Equal("templates/Wrong.xml:3: " + expected, Host.Log[0].Message);
        Assert.Equal("hay", template.Load);
        Assert.NotNull(template.Transform.FindChild("Last"));
    }
}
