/*
 * Checks that a container sets a module up in a fixed order, takes it down in the reverse order,
 * and tells modules of one type apart by id. Module notes its steps in a static list, which the
 * constructor empties because the tests share it. Thing is bound in the data step and unbound in
 * its counterpart, so finding it shows whether the module's bindings are in place.
 */
using Game;
using Tests.Ui;

namespace Tests.Brand;

public sealed class ModuleTests : GameTest
{
    static readonly List<string> steps = [];

    sealed class Thing;

    class Module : VimoModuleBase
    {
        protected override void InitSignals() => steps.Add("signals");
        protected override void StuffSignals() => steps.Add("more signals");
        protected override void InitDatas()
        {
            steps.Add("data");
            Bind<Thing>();
        }
        protected override void InitObjects() => steps.Add("objects");
        protected override void InitSubModules() => steps.Add("modules");
        protected override void CleanSubModules() => steps.Add("-modules");
        protected override void CleanObjects() => steps.Add("-objects");
        protected override void CleanDatas()
        {
            steps.Add("-data");
            Unbind<Thing>();
        }
        protected override void CleanSignals() => steps.Add("-signals");
    }

    /// <summary>
    /// Lets a test ask for Module but have a subclass built.
    /// </summary>
    sealed class Special : Module;

    static VimoModuleContainer Container => VimoMainController.Instance;

    public ModuleTests() => steps.Clear();

    [Fact]
    public void A_module_takes_away_what_it_brought_in_reverse_order()
    {
        var module = Container.AddModule<Module>();
        Assert.Same(module, Get<Module>());
        Assert.NotNull(VimoRoot.Context!.Find<Thing>());
        Assert.Equal("Module_Module", module!.Object.Name);
        Container.RemoveModule<Module>();
        Assert.Equal("signals, more signals, data, objects, modules, -modules, -objects, -data, -signals", string.Join(", ", steps));
        Assert.Null(VimoRoot.Context.Find<Thing>());
        Assert.Null(VimoRoot.Context.Find<Module>());
        Assert.True(module.Destroyed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Modules_of_one_type_are_told_apart_by_their_ids()
    {
        // Registered under Module, the type asked for, although a Special is built.
        var plain = Container.AddModule<Module>(typeof(Special));
        var named = Container.AddModule<Module>(id: "b");
        Assert.IsType<Special>(plain);
        Assert.Equal("Module_Module_b", named!.Object.Name);
        Assert.Equal((plain, named), (Container.GetModule<Module>(""), Container.GetModule<Module>("b")));
        // Bind<Thing>() names no id, yet the things of the two modules must be kept apart by the
        // ids of their modules.
        Assert.NotSame(VimoRoot.GetInstance<Thing>(), VimoRoot.GetInstance<Thing>("b"));

        // The first one stays.
        var children = Container.Object.Children.Count;
        // An empty id is the same as none, so this place is taken. The call gives null, and a
        // frame later no extra child may be left.
        Assert.Null(Container.AddModule<Module>(id: ""));
        Steps(1);
        Assert.Equal(children, Container.Object.Children.Count);
        Assert.Same(plain, Get<Module>());
        Assert.Null(Container.AddModule<Module>(typeof(Thing)));
        // One error for the taken id, one for Thing, which is no module.
        Assert.Equal(2, Errors.Count);
        // Removal goes by the registered type too: nothing stands under Special, so the module
        // stays.
        Container.RemoveModule<Special>();
        Assert.NotNull(Container.GetModule<Module>());
    }
}
