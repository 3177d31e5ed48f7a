/*
 * Feeds small layout texts through LayoutExpander and compares what comes out with an expected
 * string. A document is first learned as a whole, then its elements are expanded into a second
 * document. The first test wants exact text and no problems. The second also runs LayoutChecker
 * over the result and looks for a fragment in the first line that either of them wrote to the
 * shared Problems.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "bundler/layout_checker.h"
#include "bundler/layout_expander.h"

namespace {

std::string Text(const pugi::xml_node& node) {
    std::ostringstream out;
    // Raw format leaves out indentation and line breaks, so an expected result can be written as
    // one line.
    for (pugi::xml_node child : node.children())
        child.print(out, "", pugi::format_raw);
    return out.str();
}

// What comes out of the first element that is neither a style nor a part.
std::string Expand(const std::string& source, Problems& problems) {
    pugi::xml_document document, expanded;
    EXPECT_TRUE(document.load_string(source.c_str()));
    LayoutExpander expander(problems);
    expander.Learn(document);
    // Each such element adds to the same output: in the case with the part, the repeat and the use
    // after it give two s elements in a row.
    for (pugi::xml_node element : document.children())
        if (std::string(element.name()) != "style" && std::string(element.name()) != "part")
            expander.Expand(element, expanded);
    return Text(expanded);
}

TEST(Layouts, AreWorkedOutToPlainElements) {
    struct Case {
        const char *source, *expected;
    };
    // In the first case r steps x and c steps y, counted from the start of their ranges, and the
    // element's own x is added: for r=2, c=1 that is -10+20+1=11 and 5-3=2, with z 2*10-1=19. In
    // the style case the element's x wins over the style's, and b's colour over that of a.
    const Case cases[] = {
        {"<o><repeat r='1..2' c='0..1' x='-10' dx='20' y='5' dy='-3'><s name='c{r}{c}' x='1' "
         "z='{r*10-c}'/></repeat></o>",
         R"(<o><s name="c10" x="-9" z="10" y="5"/><s name="c11" x="-9" z="9" y="2"/>)"
         R"(<s name="c20" x="11" z="20" y="5"/><s name="c21" x="11" z="19" y="2"/></o>)"},
        {"<o><for each='red green' name='k' x='0' dx='4'><s name='{k}' order='{n}'/></for></o>",
         R"(<o><s name="red" order="0" x="0"/><s name="green" order="1" x="4"/></o>)"},
        {"<style name='a' color='#111111' x='3'/><style name='b' style='a' color='#222222'/><s style='b' "
         "x='7'/>",
         R"(<s x="7" color="#222222"/>)"},
        // A part's own words go into it, the others to its outermost element; children to their place.
        {"<part name='box' size='40 30' text=''><s size='{size}'><t if='{text}' text='{text}' "
         "x='{size.x/2}'/>"
         "<in><children/></in></s></part>"
         "<repeat i='1..1'><use part='box' name='B{i}' pos='1 2' text='hi'><c "
         "name='{i}'/></use></repeat><use part='box'/>",
         R"(<s size="40 30" name="B1" x="1" y="2"><t text="hi" x="20"/><in><c name="1"/></in></s>)"
         R"(<s size="40 30"><in/></s>)"},
        {"<t text='{0:n0} of {1}'/>", R"(<t text="{0:n0} of {1}"/>)"},
    };
    for (const Case& one : cases) {
        Problems problems;
        EXPECT_EQ(Expand(one.source, problems), one.expected);
        // The message is only worked out when the check fails, so the first line is not read from
        // an empty list.
        EXPECT_FALSE(problems.Any()) << problems.Lines()[0];
    }
}

TEST(Layouts, MistakesAreReportedWithTheirPlace) {
    struct Case {
        const char *source, *expected;
    };
    const Case cases[] = {
        {"<use part='nobody'/>", "unknown part"},
        {"<part name='p'><use part='p'/></part><use part='p'/>", "uses itself"},
        {"<part name='p' icon=''><sprite sprite='{icon}'/></part><use part='p' icon='missing'/>",
         "shop.xml:7 (parts.xml:2): there is no picture \"missing\""},
        {"<object style='nobody'/>", "unknown style"},
        {"<object x='{i}'/>", "nothing sets \"i\""},
        {"<object colour='#ffffff'/>", "no attribute \"colour\""},
        {"<object x='left'/>", "no value"},
        {"<blob/>", "unknown element"},
        {"<sprite sprite='missing'/>", "no picture \"missing\""},
        {"<object states='true'><animation name='a' length='1'><track of='arm' "
         "x='0:1'/></animation></object>",
         "no \"arm\" to move"},
        {"<object states='true'><animation name='a' length='1'><track x='0:1 2:3'/></animation></object>",
         "within the length"},
    };
    for (const Case& one : cases) {
        Problems problems;
        pugi::xml_document document, expanded;
        document.load_string(one.source);
        for (pugi::xml_node element : document.children()) {
            // Elements are marked before Learn, because a problem inside a part names both places:
            // that of the use, then in brackets that of the part's child.
            element.append_attribute(kAt) = "shop.xml:7";
            for (pugi::xml_node child : element.children())
                child.append_attribute(kAt) = "parts.xml:2";
        }
        LayoutExpander expander(problems);
        expander.Learn(document);
        // Only the last element is expanded, so each case puts its styles and parts first.
        expander.Expand(document.last_child(), expanded);
        const std::set<std::string> pictures;
        for (pugi::xml_node element : expanded.children())
            LayoutChecker(pictures, problems).Check(element);
        // Stops the test before the first line of an empty list would be read.
        ASSERT_TRUE(problems.Any()) << one.source;
        EXPECT_NE(problems.Lines()[0].find(one.expected), std::string::npos) << problems.Lines()[0];
    }
}

}  // namespace
